/*
 * Describes what can happen to the watched hotels: the list is loaded, a stay is added or removed,
 * or all of it is cleared. The change actions carry `hotelId` through to their success or failure,
 * so that the reducer can end the pending mark that the request set.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelWatcher, HotelWatcherParams } from './hotel-watchlist.model';

/** The screen's key of a hotel, under which it finds its change in `selectHotelWatcherUpdatePending`. */
interface HotelKey {
  /**
   * May differ in form from the list's `hotel_id`, as 'H42' does from 'EAN:PKG:H42'. A removal
   * success without an `id` compares the two, so there it must be the list's form.
   */
  hotelId: string;
}

export const loadHotelWatchlist = createAction('[Hotel Watchlist] Load Hotel Watchlist');
export const loadHotelWatchlistSuccess = createAction(
  '[Hotel Watchlist] Load Hotel Watchlist Success',
  props<{ data: HotelWatcher[] }>(),
);
export const loadHotelWatchlistFailure = createAction(
  '[Hotel Watchlist] Load Hotel Watchlist Failure',
  props<{ error: FailedResponse }>(),
);

export const addWatcher = createAction(
  '[Hotel Watchlist] Add Watcher',
  props<HotelKey & { params: HotelWatcherParams }>(),
);
export const addWatcherSuccess = createAction('[Hotel Watchlist] Add Watcher Success', props<HotelKey>());
export const addWatcherFailure = createAction(
  '[Hotel Watchlist] Add Watcher Failure',
  props<HotelKey & { addError: FailedResponse }>(),
);

export const removeWatcher = createAction(
  '[Hotel Watchlist] Remove Watcher',
  props<HotelKey & { id: HotelWatcher['id'] }>(),
);
/** Without an `id` it is about all stays at the hotel. */
export const removeWatcherSuccess = createAction(
  '[Hotel Watchlist] Remove Watcher Success',
  props<HotelKey & { id?: HotelWatcher['id'] }>(),
);
export const removeWatcherFailure = createAction(
  '[Hotel Watchlist] Remove Watcher Failure',
  props<HotelKey & { removeError: FailedResponse }>(),
);

/**
 * Puts the whole hotel state back to its start, the list and `error` included, not just the
 * pending marks.
 */
export const clearWatcherPending = createAction('[Hotel Watchlist] Clear Watcher Pending');
