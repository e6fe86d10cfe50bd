import { bookable } from '../core/currencies.ts';
import { date, digits, fields, matching, text } from '../server/fields.ts';
import { guestsOfRoom, type Stay } from './rates.ts';

/** The guests of each room: a key with one value is no list. */
export const rooms = (value: unknown): value is string | string[] => [value].flat().every(guestsOfRoom);

/** Empty where the place is not known. */
const degrees = matching(/^(-?\d+(\.\d+)?)?$/);

/** What a hotel search asks for. */
export type HotelQuery = ReturnType<typeof readQuery>;

export function readQuery(given: unknown) {
  const query = fields(given, {
    checkin: date,
    checkout: date,
    'guests[]': rooms,
    destination: text,
    latitude: degrees,
    longitude: degrees,
    page: digits,
    per_page: digits,
  });
  /** A key with several values is repeated; one without a value may be empty. */
  const all = (key: string) =>
    [(query as Record<string, string | string[] | undefined>)[key] ?? []].flat().filter(Boolean);
  const first = (key: string) => all(key)[0] ?? '';

  const stay: Stay = { checkin: query.checkin, checkout: query.checkout, guests: all('guests[]') };
  return {
    stay,
    currency: bookable(first('currency')),
    isOnBusiness: first('trip_reason') === 'business',
    destination: query.destination.trim(),
    middle:
      query.latitude && query.longitude
        ? { latitude: Number(query.latitude), longitude: Number(query.longitude) }
        : undefined,
    /** Miles. */
    radius: Number(first('radius')) || 30,
    countryCode: first('locationCountryCode'),
    locationType: first('locationType'),

    keyword: first('keyword').trim(),
    priceLow: Number(first('price_low')) || 0,
    priceHigh: Number(first('price_high')) || Infinity,
    quarters: all('neighborhoods[]').map(Number),
    stars: all('star_ratings[]').map(Number),
    leastRating: Math.min(...all('review_ratings[]').map(Number)),
    amenities: all('amenities[]').map(Number),
    specials: all('specials[]'),
    onlyAllInclusive: first('accommodation_types[]') === '1',
    onlyAdults: first('adults_only') === 'true',

    sortCriteria: first('sort_criteria'),
    sortValue: first('sort_value'),
    isAscending: first('sort_order') === 'asc',
    page: Number(query.page),
    perPage: Number(query.per_page),
  };
}
