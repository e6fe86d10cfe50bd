/*
 * Turns the result of a hotel search into the answer for the app. The query of the request goes to
 * the search, each offer on the found page becomes one hotel entry, and the keyword, sorting and
 * summary are added as meta data. The query is cast to its type and not checked here.
 */
import type { FastifyRequest } from 'fastify';
import { picture } from '../core/pictures.routes.ts';
import { nightsOf } from './rates.ts';
import { search, type Found, type Offer, type Query } from './search.ts';
import { categoryOf, promotionNames, summaryOf } from './summary.ts';

/**
 * One decimal is kept, so 2.34 becomes 2.3.
 */
const tenths = (miles: number) => Math.round(10 * miles) / 10;

/**
 * Prices and distances come from the offer, lasting facts from its hotel, and dates and rooms from
 * the stay that the whole search shares.
 */
function hotelAnswer(request: FastifyRequest, { stay }: Found, offer: Offer, position: number) {
  const { hotel, price, distance, distanceToAirport } = offer;
  const { place, quarter, rating } = hotel;
  // The middle part counts as a state only if two or more parts follow the city: 'A, B, C' gives
  // the state B, 'A, C' an empty one.
  const [city, ...region] = place.name.split(', ');
  const supplierId = `H${hotel.number}`;
  // Spreading false adds no field, so other trips get no token_store at all.
  const isOnBusiness = (request.query as Query).trip_reason === 'business';
  return {
    id: hotel.rateKind + supplierId,
    orvo: hotel.orvo,
    hotel_id: supplierId,
    displayable_id: `hotel-${hotel.number}`,
    name: hotel.name,
    chain: hotel.chain,
    position,
    location: {
      description: `${quarter.name}, ${place.name}`,
      city,
      state: region.length > 1 ? region[0] : '',
      country: place.countryCode,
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
    accommodation_type: hotel.allInclusive ? { id: 1, type: 'all-inclusive' } : { id: 0, type: 'hotel' },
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
    discount: Math.round(100 * (price.publicRate - price.rate)) / 100,
    total: price.total,
    total_cost: price.totalCost,
    comparison_prices: price.competitors,
    checkin: stay.checkin,
    checkout: stay.checkout,
    nights: nightsOf(stay),
    number_of_rooms: stay.guests.length,
    ...(isOnBusiness && { token_store: { bt_token: `business-${hotel.number}` } }),
  };
}

/** What a hotel search answers. */
export function searchAnswer(request: FastifyRequest) {
  const query = request.query as Query;
  const found = search(query);
  // Positions run on across pages: with 20 offers before this page, its first hotel is number 21.
  return {
    hotels: found.page.map((offer, index) => hotelAnswer(request, found, offer, found.before + index + 1)),
    meta: {
      request_info: {
        keyword: found.keyword,
        keyword_applied: found.keywordApplied,
        sort_value: query.sort_value ?? '',
      },
      summary: summaryOf(found),
    },
    traceable: {},
    cache_key: 'sandbox',
  };
}
