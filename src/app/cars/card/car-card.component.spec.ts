/*
 * Renders the card with a replaced observer of its visibility, and checks the amounts shown, the
 * two outputs and the rules for exclusive rates. The tests move the card by hand through a shared
 * function, which belongs to the card created last.
 */
import { TestBed } from '@angular/core/testing';
import { Car } from '@app/cars/results/car.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CarCardComponent } from './car-card.component';
import { CarHelper } from './car.helper';

const car = {
  id: 'C1',
  vendor: { name: 'HERTZ' },
  rental_duration: 4,
  daily_rate_without_taxes_fees: '41.6',
  rate_total: 199.4,
} as Car;

/** Brings so much of the card onto the screen. */
let scroll: (intersectionRatio: number) => void;

beforeEach(() => {
  // Unlike the browser's observer, this one ignores the threshold and reports whatever share it is
  // given. The card's own check is therefore put to the test as well. After a disconnect it stays
  // silent.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      private isObserving = false;
      observe = () => (this.isObserving = true);
      disconnect = () => (this.isObserving = false);
      constructor(tell: (entries: object[]) => void) {
        scroll = (intersectionRatio) => this.isObserving && tell([{ intersectionRatio }]);
      }
    },
  );
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
});

/**
 * The given fields replace those of the sample car. The outputs are subscribed to before the first
 * rendering, so that no event is missed.
 */
async function show(fields: Partial<Car> = {}) {
  const fixture = TestBed.createComponent(CarCardComponent);
  setInputs(fixture, { car: { ...car, ...fields }, meta: { currency_code: 'EUR' } });
  const { carSelected, viewedCard } = fixture.componentInstance;
  const [selected, viewed] = [vi.fn(), vi.fn()];
  carSelected.subscribe(({ id }) => selected(id));
  viewedCard.subscribe(({ id }) => viewed(id));
  await fixture.whenStable();
  const card: HTMLElement = fixture.nativeElement;
  return { fixture, card, selected, viewed };
}

it('shows whole amounts in the currency of the results, and opens its car', async () => {
  const { card, selected } = await show();
  // 41.6 a day is rounded up to 42, and the total of 199.4 down to 199.
  expect(card.querySelector('.cost')?.textContent).toContain('4 x €42€199');
  card.querySelector('button')?.click();
  expect(selected).toHaveBeenCalledExactlyOnceWith('C1');
});

it('tells each time all of it comes onto the screen, until it is gone', async () => {
  const { fixture, viewed } = await show();
  // Of the four shares 0.4 and 0.98 lie below the limit of 0.99, which leaves two views.
  for (const share of [0.4, 1, 0.98, 1]) scroll(share);
  expect(viewed.mock.calls).toEqual([['C1'], ['C1']]);
  fixture.destroy();
  scroll(1);
  expect(viewed).toHaveBeenCalledTimes(2);
});

// "1000" against "999" would lose as text, and wins as a number. Equal rates keep the badge but
// give no retail rate. "Hertz" is not "HERTZ", as names have to match to the letter. The rate
// comes back in the form it had, here as text.
it.each([
  ['AVIS', '120', 100, true, '120'],
  ['AVIS', '1000', '999', true, '1000'],
  ['AVIS', 100, 100, true, null],
  ['SIXT', 120, 100, false, null],
  ['Hertz', 120, 100, false, null],
])(
  '%s rents for %s, members pay %s: exclusive %s',
  async (name, retail_rate, rate_total, isExclusive, rate) => {
    const fields = { vendor: { name }, retail_rate, rate_total };
    const { card } = await show(fields);
    expect(!!card.querySelector('.badge')).toBe(isExclusive);
    expect(TestBed.inject(CarHelper).retailRate(fields)).toBe(rate);
  },
);
