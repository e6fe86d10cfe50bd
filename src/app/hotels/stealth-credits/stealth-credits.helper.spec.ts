/*
 * Checks how credits lower hotel prices, when they are offered, and in which currency they can be
 * used. `helper` sets up the service with the app's setting in the store, and the cases then call
 * its methods directly with plain records and credits.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { Credits } from '@app/rewards/credits/credits.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PricedRecord, StealthCreditsHelper } from './stealth-credits.helper';

const dollars = (amount: number): Credits => ({ display_amount: amount, display_unit: '$', credit: amount });

/**
 * Without an argument no configuration is dispatched, which is the state before it has loaded.
 */
function helper(stealth_credits_enabled?: string) {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  if (stealth_credits_enabled !== undefined) {
    const config = { stealth_credits_enabled };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
  }
  return TestBed.inject(StealthCreditsHelper);
}

/** Hotel Ribeira Nova for four nights. */
const ribeira: PricedRecord = {
  id: '011H42',
  display_rate: 118,
  retail_rate: 153,
  nights: 4,
  number_of_rooms: 1,
  total: 472,
  total_cost: 472,
};
/**
 * The total is 2 × 150 = 300; the remaining 30 of the total cost are fees due at the hotel.
 */
const twoNights = { ...ribeira, display_rate: 150, retail_rate: 150, nights: 2, total: 300, total_cost: 330 };

describe('prices with credits', () => {
  // Expected are the nightly rate, the total, the total with fees, and the savings. Credits are
  // spread over nights and rooms: 125 over 4 nights takes 31.25 off 118 and leaves 86.75; with two
  // rooms it takes 15.625 and leaves 102.375. Savings are measured against the retail rate and
  // rounded up to a full percent: 1 − 86.75 / 153 is 0.433, so 0.44. Credits of 500 cover no more
  // than the 300 of the stay, so the fees of 30 remain.
  it.each<[string, Partial<PricedRecord>, number, (number | null | undefined)[]]>([
    ['four nights', ribeira, 125, [86.75, 347, 347, 0.44]],
    ['fees that are due at the hotel', twoNights, 125, [87.5, 175, 205, 0.42]],
    ['fees, and fewer credits', twoNights, 100, [100, 200, 230, 0.34]],
    ['more credits than the stay costs', twoNights, 500, [0, 0, 30, 1]],
    [
      'two rooms',
      { ...ribeira, number_of_rooms: 2, total: 944, total_cost: 944 },
      125,
      [102.375, 819, 819, 0.34],
    ],
    ['a rate that takes none', { ...ribeira, id: '023H42' }, 125, [118, 472, 472, 0.23]],
    ['a rate without an id', { ...ribeira, id: null }, 125, [118, 472, 472, 0.23]],
    ['a room of another kind than its hotel', { ...ribeira, room_id: '027R1' }, 125, [118, 472, 472, 0.23]],
    ['no nights in the answer', { ...ribeira, nights: undefined }, 125, [118, 347, 347, 0.23]],
    ['no total with fees', { ...ribeira, total_cost: undefined }, 125, [86.75, 347, 347, 0.44]],
  ])('are right for %s', (_case, record, amount, expected) => {
    const [priced] = helper('1').setupCredits([record as PricedRecord], dollars(amount));
    expect([
      priced.display_rate_with_credits,
      priced.total_with_credits,
      priced.total_cost_with_credits,
      priced.savings_percent_with_credits,
    ]).toEqual(expected);
    // The fields that came with the record keep their values beside the new ones.
    expect(priced).toMatchObject(record);
  });

  it('follow other credits, and leave the answer as it came', () => {
    const stealthCredits = helper('1');
    // Writing to a frozen object throws in a module, so a change made to the answer itself would
    // fail the test.
    const answer = [Object.freeze({ ...ribeira })];
    const rateWith = (amount: number, records = answer) =>
      stealthCredits.setupCredits(records, dollars(amount))[0].display_rate_with_credits;
    expect(rateWith(125)).toBe(86.75);
    expect(rateWith(40)).toBe(108);
    // Records already priced with 125 are priced anew from `display_rate`: 118 − 40 / 4 = 108, not
    // 86.75 − 10.
    expect(rateWith(40, stealthCredits.setupCredits(answer, dollars(125)))).toBe(108);
  });

  // The setting is text, and '0' is truthy in JavaScript, so the first case fails if the setting
  // is merely tested for being there.
  it.each([
    ['switched off', '0', dollars(125), false],
    ['not configured yet', undefined, dollars(125), false],
    ['switched on', '1', dollars(125), true],
    ['no credits left', '1', dollars(0), false],
    ['credits not loaded', '1', null, false],
  ])('are offered or not: %s', (_case, setting, credits, expected) => {
    const stealthCredits = helper(setting);
    expect(stealthCredits.stealthCreditsToggleEnabled(credits)).toBe(expected);
    expect(stealthCredits.canCreditsBeApplied(credits, { applyCredits: true })).toBe(expected);
    expect(stealthCredits.canCreditsBeApplied(credits, { applyCredits: false })).toBe(false);
    // Without a state from the store, credits do not apply, even where the toggle is offered.
    expect(stealthCredits.canCreditsBeApplied(credits)).toBe(false);
    // Asks whether the field exists at all, since one set to undefined would also pass for
    // present.
    expect('display_rate_with_credits' in stealthCredits.setupCredits([ribeira], credits)[0]).toBe(expected);
  });
});

// The amounts differ so that the result shows which one was used: prices in USD take `credit`,
// 100, whatever currency the credits came in. Other prices take the displayed 90 only if the
// currencies match; otherwise there are no usable credits.
it.each([
  ['USD', undefined, 100],
  ['USD', 'USD', 100],
  ['EUR', 'EUR', 90],
  ['USD', 'EUR', 100],
  ['MXN', 'EUR', undefined],
  ['EUR', 'USD', undefined],
  ['EUR', undefined, undefined],
])('for prices in %s credits that came in %s are %s', (currency, own, expected) => {
  const credits: Credits = { display_amount: 90, display_unit: '€', credit: 100, currency: own };
  const usable = helper('1').creditsIn(currency, credits);
  expect(usable?.display_amount).toBe(expected);
});
