import { airports } from '../core/airports.ts';
import { milesBetween } from '../core/miles.ts';
import { catalogue } from './catalogue.ts';
import type { Hotel } from './hotel.ts';
import { isBookable, isFull, priceOf } from './rates.ts';
import type { HotelQuery } from './search-query.ts';

/** A hotel that has a room for the stay. */
export interface Offer {
  hotel: Hotel;
  price: ReturnType<typeof priceOf>;
  /** Miles from the searched point. */
  distance: number;
  /** Miles from the airport that the results are sorted by. */
  distanceToAirport?: number;
}

export interface Found {
  /** Without the filters. */
  all: readonly Offer[];
  /** As filtered and sorted. */
  current: readonly Offer[];
  /** Some hotel has the name that was asked for. Otherwise there are others. */
  keywordApplied: boolean;
}

function offersFor({ stay, currency, middle, radius, sortCriteria, sortValue }: HotelQuery): Offer[] {
  if (!middle || !isBookable(stay)) return [];
  const airport = airports.find(({ code }) => sortCriteria === 'airport' && code === sortValue);
  return catalogue
    .map((hotel) => ({ hotel, distance: milesBetween(middle, hotel) }))
    .filter(({ hotel, distance }) => distance <= radius && !isFull(hotel, stay))
    .map((offer) => ({
      ...offer,
      price: priceOf(offer.hotel, stay, currency),
      distanceToAirport: airport && milesBetween(airport, offer.hotel),
    }));
}

const passes = (query: HotelQuery) => {
  const { priceLow, priceHigh, quarters, stars, leastRating, amenities, specials } = query;
  return ({ hotel, price: { rate } }: Offer): boolean =>
    rate >= priceLow &&
    rate <= priceHigh &&
    (!quarters.length || quarters.includes(hotel.quarter.key)) &&
    (!stars.length || stars.includes(hotel.stars)) &&
    (leastRating === Infinity || (hotel.rating ?? 0) >= leastRating) &&
    amenities.every((id) => hotel.amenities.includes(id)) &&
    (!specials.length || specials.some((key) => hotel.promotions?.includes(key))) &&
    (!query.onlyAllInclusive || !!hotel.allInclusive) &&
    (!query.onlyAdults || !!hotel.adultsOnly);
};

const sortedBy: Record<string, (offer: Offer) => number> = {
  Overall: ({ hotel }) => hotel.score,
  Price: ({ price }) => price.rate,
  Stars: ({ hotel }) => hotel.stars,
  REVIEW_RATINGS: ({ hotel }) => hotel.rating ?? 0,
  Savings: ({ price }) => 1 - price.rate / price.publicRate,
  airport: ({ distance, distanceToAirport }) => distanceToAirport ?? distance,
};

function compare({ sortCriteria, isAscending }: HotelQuery): (a: Offer, b: Offer) => number {
  const sign = isAscending ? 1 : -1;
  if (sortCriteria === 'Alpha') return (a, b) => sign * a.hotel.name.localeCompare(b.hotel.name);
  const value = sortedBy[sortCriteria] ?? sortedBy.Overall;
  return (a, b) => sign * (value(a) - value(b));
}

export function findHotels(query: HotelQuery): Found {
  const all = offersFor(query);
  const filtered = all.filter(passes(query)).sort(compare(query));
  const keyword = query.keyword.toLowerCase();
  const named = filtered.filter(({ hotel }) => hotel.name.toLowerCase().includes(keyword));
  const keywordApplied = !!keyword && !!named.length;
  return { all, current: keywordApplied ? named : filtered, keywordApplied };
}
