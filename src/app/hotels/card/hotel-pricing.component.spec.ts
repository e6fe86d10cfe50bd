/*
 * Renders HotelPricingComponent with chosen inputs and reads the text of its columns back from the
 * page. One table thereby covers which competitors are shown, in what order, and how their prices
 * are rounded and written.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelPricingComponent } from './hotel-pricing.component';

/**
 * The stay defaults to four nights: 140.2 a night makes 560.8, which is shown as $561.
 */
const at = (service: string, rate: number, total = rate * 4) => ({ service, rate, total });

/** The columns from right to left: name and price of a night, and of the stay. */
async function columnsOf(inputs: Record<string, unknown>): Promise<string[]> {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const fixture = TestBed.createComponent(HotelPricingComponent);
  // Our own 120.2 is expected as $120, while a competitor's 140.2 becomes $141, because only
  // competitors go through Math.ceil.
  const all = { displayRate: 120.2, total: 480.8, ...inputs };
  setInputs(fixture, all);
  await fixture.whenStable();
  const columns: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('hotel-provider-pricing')];
  // Parts that are absent or empty drop out, so a column without prices reads as its name alone.
  return columns.map((column) =>
    ['b', 'strong', 'p span']
      .map((part) => column.querySelector(part)?.textContent?.trim())
      .filter(Boolean)
      .join(' '),
  );
}

// Competitors are reversed and cut to three columns with ours, so AGD, the first of three, falls
// away. In a list both prices must be higher than ours: BKG at 140 a night is dropped because its
// stay of 480 is below 480.8. The comparison uses the plain rate even with credits on, so AGD at
// 100 loses against 120.2 and not against 20. Prices keyed by site skip that comparison, but need
// a known code and a rate above zero.
it.each<[string, Record<string, unknown>, string[]]>([
  ['ours alone', {}, ['RVO $120 $481']],
  [
    'the last two dearer competitors, in whole units upwards',
    { comparisonPrices: [at('AGD', 130), at('BKG', 140.2), at('EPS', 150)] },
    ['RVO $120 $481', 'EPS $150 $600', 'BKG $141 $561'],
  ],
  [
    'no competitor who is cheaper a night or for the stay',
    { comparisonPrices: [at('AGD', 119), at('BKG', 140, 480), at('EPS', 121)] },
    ['RVO $120 $481', 'EPS $121 $484'],
  ],
  [
    'ours with credits, while competitors are compared without',
    {
      applyCredits: true,
      displayRateWithCredits: 20,
      totalWithCredits: 80,
      comparisonPrices: [at('AGD', 100), at('EPS', 130)],
    },
    ['RVO $20 $80', 'EPS $130 $520'],
  ],
  ['the plain price where nobody has taken credits off', { applyCredits: true }, ['RVO $120 $481']],
  [
    'those that known sites have for a room, however they compare',
    { comparisonPrices: { EPS: 99.5, XYZ: 1, AGD: null, BKG: 150 }, displayTotal: false },
    ['RVO $120', 'BKG $150', 'EPS $100'],
  ],
  [
    'another currency',
    { hotelMeta: { summary: { applied_currency_exchange_rate: { to: 'EUR' } } } },
    ['RVO €120 €481'],
  ],
  ['no price before it is known', { loading: true, comparisonPrices: [at('EPS', 150)] }, ['RVO']],
])('shows %s', async (_case, inputs, columns) => {
  expect(await columnsOf(inputs)).toEqual(columns);
});
