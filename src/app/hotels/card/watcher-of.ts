import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { stripPropertyId } from './property-id';

/** The watcher of a hotel, whatever its days: by the supplier's own id, or by the app's number of the hotel. */
export const watcherOf = (
  watchlist: readonly HotelWatcher[] | null | undefined,
  hotelId: string,
  orvo?: number | null,
): HotelWatcher | undefined =>
  watchlist?.find(
    (watcher) =>
      (watcher.orvo && watcher.orvo === orvo) ||
      (watcher.hotel_id && stripPropertyId(watcher.hotel_id) === hotelId),
  );
