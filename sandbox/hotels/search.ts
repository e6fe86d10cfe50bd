import { airports } from '../core/airports.ts';
import { bookableCurrencies } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { milesBetween } from '../core/miles.ts';
import { catalogue } from './catalogue.ts';
import type { Hotel } from './hotel.ts';
import { nightsOf, priceOf, touchesWeekend, type Stay } from './rates.ts';

/** A hotel that has a room for the stay. */
export interface Offer {
  hotel: Hotel;
  price: ReturnType<typeof priceOf>;
  /** Miles from the searched point. */
  distance: number;
  /** Miles from the airport that the results are sorted by. */
  distanceToAirport?: number;
}

export type Query = Record<string, string | string[] | undefined>;

const textOf = (value: Query[string]) => (Array.isArray(value) ? value[0] : value) ?? '';
const listOf = (value: Query[string]) => [value ?? []].flat().filter(Boolean);
const numberOf = (value: Query[string], otherwise: number) => Number(textOf(value)) || otherwise;

const USUAL_RADIUS = 30;

function readStay(query: Query): Stay {
  const guests = listOf(query['guests[]']);
  const currency = textOf(query.currency);
  return {
    checkin: textOf(query.checkin),
    checkout: textOf(query.checkout),
    guests: guests.length ? guests : ['2'],
    currency: bookableCurrencies.includes(currency) ? currency : 'USD',
  };
}

function offersFor(stay: Stay, query: Query): Offer[] {
  const [latitude, longitude] = [textOf(query.latitude), textOf(query.longitude)];
  // Elsewhere it may still be yesterday.
  if (!latitude || !longitude || !nightsOf(stay) || stay.checkin < day(-1)) return [];
  const middle = { latitude: Number(latitude), longitude: Number(longitude) };
  const radius = numberOf(query.radius, USUAL_RADIUS);
  const airport = airports.find(
    ({ code }) => textOf(query.sort_criteria) === 'airport' && code === textOf(query.sort_value),
  );
  return catalogue()
    .map((hotel) => ({ hotel, distance: milesBetween(middle, hotel) }))
    .filter(({ hotel, distance }) => distance <= radius && !(hotel.fullAtWeekends && touchesWeekend(stay)))
    .map(({ hotel, distance }) => ({
      hotel,
      distance,
      price: priceOf(hotel, stay),
      ...(airport && { distanceToAirport: milesBetween(airport, hotel) }),
    }));
}

/** What each filter of the query lets through. Those that are not set let everything through. */
function filtersOf(query: Query): ((offer: Offer) => boolean)[] {
  const [low, high] = [numberOf(query.price_low, 0), numberOf(query.price_high, Infinity)];
  const quarters = listOf(query['neighborhoods[]']);
  const stars = listOf(query['star_ratings[]']);
  const ratings = listOf(query['review_ratings[]']).map(Number);
  const amenities = listOf(query['amenities[]']).map(Number);
  const specials = listOf(query['specials[]']);
  const onlyAllInclusive = listOf(query['accommodation_types[]']).includes('1');
  const onlyAdults = textOf(query.adults_only) === 'true';
  return [
    ({ price }) => price.rate >= low && price.rate <= high,
    ({ hotel }) => !quarters.length || quarters.includes(String(hotel.quarter.key)),
    ({ hotel }) => !stars.length || stars.includes(String(hotel.stars)),
    ({ hotel }) => !ratings.length || (hotel.rating ?? 0) >= Math.min(...ratings),
    ({ hotel }) => amenities.every((id) => hotel.amenities.includes(id)),
    ({ hotel }) => !specials.length || specials.some((key) => hotel.promotions?.includes(key)),
    ({ hotel }) => !onlyAllInclusive || !!hotel.allInclusive,
    ({ hotel }) => !onlyAdults || !!hotel.adultsOnly,
  ];
}

const sorts: Record<string, (offer: Offer) => number | string> = {
  Overall: ({ hotel }) => hotel.score,
  Price: ({ price }) => price.rate,
  Stars: ({ hotel }) => hotel.stars,
  REVIEW_RATINGS: ({ hotel }) => hotel.rating ?? 0,
  Savings: ({ price }) => 1 - price.rate / price.publicRate,
  Alpha: ({ hotel }) => hotel.name,
  airport: ({ distance, distanceToAirport }) => distanceToAirport ?? distance,
};

function sort(offers: readonly Offer[], query: Query): Offer[] {
  const value = sorts[textOf(query.sort_criteria)] ?? sorts.Overall;
  const sign = textOf(query.sort_order) === 'asc' ? 1 : -1;
  return offers.toSorted((a, b) => {
    const [first, second] = [value(a), value(b)];
    return (
      sign *
      (typeof first === 'string' ? first.localeCompare(String(second)) : Number(first) - Number(second))
    );
  });
}

export interface Found {
  stay: Stay;
  /** Without the filters. */
  all: readonly Offer[];
  /** As filtered and sorted. */
  current: readonly Offer[];
  /** One page of them. */
  page: readonly Offer[];
  /** How many stand on the pages before. */
  before: number;
  keyword: string;
  /** Some hotel has this name: otherwise the answer holds the others. */
  keywordApplied: boolean;
}

export function search(query: Query): Found {
  const stay = readStay(query);
  const all = offersFor(stay, query);
  const filtered = filtersOf(query).reduce((offers, filter) => offers.filter(filter), all);
  const keyword = textOf(query.keyword).trim();
  const named = filtered.filter(({ hotel }) => hotel.name.toLowerCase().includes(keyword.toLowerCase()));
  const current = sort(named.length ? named : filtered, query);
  const size = numberOf(query.per_page, 500);
  const before = size * (numberOf(query.page, 1) - 1);
  return {
    stay,
    all,
    current,
    page: current.slice(before, before + size),
    before,
    keyword,
    keywordApplied: !!keyword && !!named.length,
  };
}
