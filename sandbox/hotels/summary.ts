import { fromDollars } from '../core/currencies.ts';
import { amenities } from './amenities.ts';
import type { Hotel } from './hotel.ts';
import type { Found, Offer } from './search.ts';

/** From the best down, with the least rating of each. */
const categories = [
  { least: 9, name: 'superb', description: 'Superb' },
  { least: 8, name: 'excellent', description: 'Excellent' },
  { least: 7, name: 'very_good', description: 'Very Good' },
  { least: 0, name: 'good', description: 'Good' },
];
export const reviewCategories = categories.map(({ name, description }) => ({ name, description }));
export const categoryOf = (rating: number) => categories.find(({ least }) => rating >= least)?.name;

export const promotionNames: Record<string, string> = {
  'super-saver': 'super saver',
  'employee-discount': 'employee discount',
  hbd_exclusive_deal: 'exclusive deal',
};

const count = (offers: readonly Offer[], is: (hotel: Hotel) => unknown) =>
  offers.filter(({ hotel }) => is(hotel)).length;

function priceRangeOf(offers: readonly Offer[]) {
  const rates = offers.map(({ price }) => price.rate);
  return {
    price_low: rates.length ? Math.min(...rates) : 0,
    price_high: rates.length ? Math.max(...rates) : 0,
  };
}

/** How many hotels each step of twenty dollars holds. */
function histogram(offers: readonly Offer[], currency: string): Record<string, number> {
  const step = fromDollars(20, currency);
  const counts: Record<string, number> = {};
  for (const { price } of offers) {
    const lowest = step * Math.floor(price.rate / step);
    counts[lowest] = (counts[lowest] ?? 0) + 1;
  }
  return counts;
}

/** Absent where there is none. */
const traits = (offers: readonly Offer[]) => ({
  attributes: { adults_only: count(offers, ({ adultsOnly }) => adultsOnly) || undefined },
});

/** What the filters offer for the hotels that were found. */
export function summaryOf({ all, current }: Found, currency: string) {
  const quarters = [...new Set(all.map(({ hotel }) => hotel.quarter))].sort((a, b) => a.key - b.key);
  const offered = (is: (hotel: Hotel) => unknown) => count(all, is) > 0;
  return {
    applied_currency_exchange_rate: { to: currency },
    review_rating_categories: reviewCategories,
    accommodation_types: offered(({ allInclusive }) => allInclusive) ? [{ type: 'all-inclusive' }] : [],
    airports: quarters.flatMap(({ airport }) => (airport ? [{ key: airport }] : [])),
    amenities: Object.fromEntries(
      [...amenities].filter(([id]) => offered((hotel) => hotel.amenities.includes(id))),
    ),
    neighborhoods: quarters.map(({ key, name, airport }) => ({
      key,
      name,
      subType: airport ? 'airport' : 'neighborhood',
    })),
    special_types: Object.fromEntries(
      Object.entries(promotionNames).filter(([key]) =>
        offered(({ promotions }) => promotions?.includes(key)),
      ),
    ),
    all_results: {
      price_range: { ...priceRangeOf(all), counts: histogram(all, currency) },
      star_ratings: [1, 2, 3, 4, 5].map((level) => ({
        level,
        count: count(all, ({ stars }) => stars === level),
      })),
      traits: traits(all),
    },
    current_results: {
      price_range: priceRangeOf(current),
      traits: traits(current),
      accommodation_types: { 1: count(current, ({ allInclusive }) => allInclusive) },
    },
  };
}
