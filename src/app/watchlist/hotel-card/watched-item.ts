/*
 * Describes a watched stay as an analytics item whose quantity is nights times rooms: 7 to 11 June
 * in two rooms makes 8, and a missing or zero number of rooms counts as one.
 */
import { nightsBetween, readDay } from '@app/core/dates/day';
import { supplierName } from '@app/hotels/card/property-id';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';

/** A watched stay, as usage events know it. */
export function watchedItem(watcher: HotelWatcher) {
  const [checkin = '', checkout = ''] = [watcher.checkin, watcher.checkout].map(readDay);
  return {
    item_id: watcher.orvo,
    item_name: watcher.hotel_name,
    item_category: 'Hotel',
    item_category_2: watcher.hotel_star_rating,
    item_variant: watcher.room_id ? supplierName(watcher.room_id) : undefined,
    quantity: nightsBetween(checkin, checkout) * (watcher.rooms || 1),
  };
}
