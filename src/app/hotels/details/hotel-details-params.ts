import { Params } from '@angular/router';
import { readDay } from '@app/core/dates/day';
import { knownParams } from '@app/core/pages/known-params';
import { Hotel } from '@app/hotels/card/hotel.model';
import { resizeGuestsParam } from '@app/hotels/search/guests-param.model';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { linkedCurrency, linkedFields, linkedGuests, linkedRooms } from '@app/hotels/search/linked-stay';

/** What the address of a hotel's page says. It all goes on to the checkout, also what the page doesn't know. */
export interface HotelDetailsParams {
  /** "2027-03-28"; empty where the address has none. */
  checkin: string;
  checkout: string;
  rooms: string;
  /** See `parseGuestsParam`. */
  'guests[]': string;
  [name: string]: string | undefined;
}

/**
 * What the app hands to the page with the navigation (`info`), never in the address: a link from outside could bring any
 * words.
 */
export interface SentToHotel {
  hotel?: Hotel;
  alertErrorMessage?: string;
}

/** What makes no sense counts as missing. */
export function mapParams(link: Params): HotelDetailsParams {
  const given = linkedFields(link);
  const guests = linkedGuests(given['guests[]']) ?? '2';
  // The API refuses rooms without guests, and guests without a room.
  const rooms = Math.max(Number(linkedRooms(given['rooms']) ?? 1), guests.split('|').length);
  return {
    cardLocation: '',
    cardType: '',
    fromCard: '',
    keyword: '',
    ...given,
    accommodationTypes: given['accommodationTypes'] ?? given['accommodationType'],
    checkin: readDay(given['checkin']) ?? '',
    checkout: readDay(given['checkout']) ?? '',
    currency: linkedCurrency(given['currency']),
    rooms: String(rooms),
    'guests[]': resizeGuestsParam(rooms, guests),
  };
}

/**
 * With what the page of a hotel opens: the hotel, and the search that has found it. `link` is what has led to the
 * results.
 */
export function hotelDetailsParams(hotel: Hotel, search: HotelSearch, link: Params): Params {
  return knownParams({
    airports: search.airports.join() || undefined,
    neighborhoods: search.neighborhoods.join() || undefined,
    specials: search.specials.join() || undefined,
    amenities: search.amenities.join() || undefined,
    adultsOnly: search.adultsOnly || undefined,
    checkin: search.checkinIso,
    checkout: search.checkoutIso,
    currency: search.currency,
    destination: search.destination,
    'guests[]': search['guests[]'],
    keyword: search.keyword,
    latitude: search.latitude,
    longitude: search.longitude,
    rooms: search.rooms,
    businessTrip: search.businessTrip,
    sortCriteria: search.sortCriteria,
    sortOrder: search.sortOrder,
    star_rating_filter: search.starRatings,
    review_rating_filter: search.reviewRating,
    accommodationTypes: search.accommodationTypes[0] ?? '',
    ...cardParams(hotel),
    items_per_page: 25,
    fromCard: link['fromCard'] ?? '',
    cardLocation: link['cardLocation'] ?? '',
    cardType: link['cardType'] ?? '',
  });
}

/** The same for a hotel that is shown on the page of another. `link` is what has led there, with the stay it shows. */
export const similarHotelParams = (hotel: Hotel, link: Params): Params =>
  knownParams({ ...link, ...cardParams(hotel), is_similar: true });

/** The hotel, and what its card has said. */
const cardParams = (hotel: Hotel) => ({
  hotel_service_id: hotel.displayable_id,
  id: hotel.id,
  orvoId: hotel.orvo,
  star_rating: hotel.star_rating,
  review_rating: hotel.review_rating,
  price: hotel.display_rate,
  bt_token: hotel.token_store?.bt_token,
});
