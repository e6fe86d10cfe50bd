/*
 * Checks how the price filter turns a summary and the search's bounds into buckets, slider end and
 * knobs, and how knobs become bounds again.
 */
import { HotelsSummary } from '@app/hotels/results/hotel-results.model';
import { boundsOf, buildPriceRangeItems, priceFilterOf } from './price-filter';

describe('the price filter', () => {
  // With keys 0, 20 and 60 the width is 20, the gap between the first two, so an empty bucket
  // appears at 40. A single key has no width and stays alone.
  it.each([
    [
      { 0: 3, 20: 5, 60: 1 },
      { 0: 3, 20: 5, 40: 0, 60: 1 },
    ],
    [
      { 50: 2, 0: 3 },
      { 0: 3, 50: 2 },
    ],
    [{ 118: 4 }, { 118: 4 }],
    [{}, {}],
  ])('has a bucket for each step from the first price to the last: %j', (counts, buckets) => {
    const items = buildPriceRangeItems(counts).map(({ key, value }) => [key, value]);
    expect(items).toEqual(Object.entries(buckets).map(([key, value]) => [Number(key), value]));
  });

  // Lower prices are rounded down and higher ones up, so that no hotel falls outside: 40.6 to
  // 480.2 gives 40 to 481.
  const all_results = { price_range: { price_low: 40.6, price_high: 480.2 } };
  const current_results = { price_range: { price_low: 64.9, price_high: 259.1 } };
  const all = { lower: 40, upper: 481 };

  // A single bound moves allPrices but not the knobs, which need both. The slider's end stays at
  // 481 in each case.
  it.each<[string, HotelsSummary, string, string, object, object]>([
    ['all prices', { all_results }, '', '', all, all],
    ['the prices that are left', { all_results, current_results }, '', '', { lower: 64, upper: 260 }, all],
    [
      'both bounds',
      { all_results, current_results },
      '100',
      '250',
      { lower: 100, upper: 250 },
      { lower: 100, upper: 250 },
    ],
    [
      'all prices while no hotel is left',
      { all_results, current_results: { price_range: { price_low: 0, price_high: 0 } } },
      '',
      '',
      all,
      all,
    ],
    ['a single bound', { all_results }, '100', '', all, { lower: 100, upper: 481 }],
  ])('puts the knobs at %s', (_case, summary, lower, upper, knobs, allPrices) => {
    expect(priceFilterOf(summary, { lower, upper })).toMatchObject({ knobs, allPrices, highest: 481 });
  });

  it('is there when the prices are', () => {
    // A highest price of 0 counts as no prices, just like a missing range.
    const noHotels = { price_range: { price_low: 0, price_high: 0, counts: {} } };
    for (const all_results of [{}, noHotels]) {
      expect(priceFilterOf({ all_results }, { lower: '', upper: '' })).toBeUndefined();
    }
  });

  it('has no lower bound at the beginning of the slider', () => {
    expect(boundsOf({ lower: 0, upper: 90 })).toEqual({ lower: '', upper: '90' });
  });
});
