import type { FastifyRequest } from 'fastify';
import { picture } from '../core/pictures.routes.ts';
import type { Hotel } from './hotel.ts';
import { idsOf } from './ids.ts';
import { townOf } from './localities.ts';
import { nightsOf, type Stay } from './rates.ts';
import type { HotelQuery } from './search-query.ts';
import { findHotels, type Offer } from './search.ts';
import { categoryOf, promotionNames, summaryOf } from './summary.ts';

const tenths = (miles: number) => Math.round(10 * miles) / 10;

export const accommodationOf = ({ allInclusive }: Hotel) =>
  allInclusive ? { id: 1, type: 'all-inclusive' } : { id: 0, type: 'hotel' };

/** A hotel of a list, as its card shows it for a stay. */
export function hotelAnswer(
  { hotel, price, distance, distanceToAirport }: Offer,
  stay: Stay,
  request: FastifyRequest,
) {
  const { place, quarter, rating } = hotel;
  return {
    ...idsOf(hotel),
    orvo: hotel.orvo,
    name: hotel.name,
    chain: hotel.chain,
    location: {
      description: `${quarter.name}, ${place.name}`,
      ...townOf(place),
      latitude: hotel.latitude,
      longitude: hotel.longitude,
    },
    distance: tenths(distance),
    distance_to_airport: distanceToAirport && tenths(distanceToAirport),
    star_rating: hotel.stars,
    review_rating: rating,
    ratings: rating && {
      guest: { overallRating: { count: hotel.reviews, overallCategory: categoryOf(rating) } },
    },
    images: hotel.pictures.map((name) => picture(request, name)),
    promotions: (hotel.promotions ?? []).map((key) => ({ key, name: promotionNames[key] })),
    accommodation_type: accommodationOf(hotel),
    payment_option: hotel.payLater ? 'HotelCollect' : 'Prepaid',
    feature: {
      viewing_count: hotel.views,
      booking_count: hotel.bookings,
      best_seller_rank: hotel.bestSellerRank,
      newly_built: !!hotel.builtYear,
      hotelAttributes: { builtYear: hotel.builtYear },
      ranking_score: hotel.score,
    },
    display_rate: price.rate,
    retail_rate: price.publicRate,
    discount: price.discount,
    total: price.total,
    total_cost: price.totalCost,
    comparison_prices: price.competitors,
    checkin: stay.checkin,
    checkout: stay.checkout,
    nights: nightsOf(stay),
    number_of_rooms: stay.guests.length,
  };
}

/** What a hotel search answers. */
export function searchAnswer(query: HotelQuery, request: FastifyRequest) {
  const { stay, currency, page, perPage, keyword, sortValue, isOnBusiness } = query;
  const found = findHotels(query);
  const before = perPage * (page - 1);
  return {
    hotels: found.current.slice(before, before + perPage).map((offer, index) => ({
      ...hotelAnswer(offer, stay, request),
      position: before + index + 1,
      ...(isOnBusiness && { token_store: { bt_token: `business-${offer.hotel.number}` } }),
    })),
    meta: {
      request_info: { keyword, keyword_applied: found.keywordApplied, sort_value: sortValue },
      summary: summaryOf(found, currency),
    },
    traceable: {},
    cache_key: 'sandbox',
  };
}
