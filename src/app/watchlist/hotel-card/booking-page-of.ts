import { Params } from '@angular/router';
import { readDay } from '@app/core/dates/day';
import { knownParams } from '@app/core/pages/known-params';
import { blurPropertyId } from '@app/hotels/card/property-id';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';

/** Where the watched stay is booked: the checkout of its room, or the page of the hotel if there is no certain one. */
export function bookingPageOf(watcher: HotelWatcher): [page: string, params: Params] {
  const { hotel_id, orvo, room_id, state, watch_all_rooms } = watcher;
  const stay = {
    id: hotel_id && blurPropertyId(hotel_id),
    hotel_service_id: watcher.hotel_displayable_id,
    destination: watcher.hotel_city,
    checkin: readDay(watcher.checkin),
    checkout: readDay(watcher.checkout),
    'guests[]': watcher.guests?.join('|'),
    rooms: watcher.rooms || 1,
    currency: watcher.room_display_currency,
  };
  if (state === 'unavailable' || !room_id || watch_all_rooms) {
    const params = {
      ...stay,
      star_rating: watcher.hotel_star_rating,
      accommodationTypes: '',
      businessTrip: false,
      items_per_page: 25,
      fromWatchlistPath: 1,
    };
    return ['/hotels/details', knownParams(params)];
  }
  const params = {
    ...stay,
    hotelId: hotel_id,
    hotelName: watcher.hotel_name,
    hotelPrice: watcher.prices?.at(-1)?.price,
    orvo,
    room_id,
    // As the checkout calls them.
    orvoId: orvo,
    roomId: room_id,
  };
  return ['/hotels/checkout', knownParams(params)];
}
