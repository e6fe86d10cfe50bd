/*
 * Describes what can happen to the list of watched flights: it is loaded, a flight is added, a
 * watcher is removed. Each of the three requests has a success and a failure action, dispatched by
 * the effects once the service has answered and folded into the state by the reducer.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightWatcher, FlightWatcherRequest } from './flight-watchlist.model';

/** The `id` of the watcher that an action is about; of a new one `FlightWatchingData` as JSON. */
interface FlightKey<Id = FlightWatcher['id']> {
  flightId: Id;
}

export const loadFlightWatchlist = createAction('[Flight Watchlist] Load Flight Watchlist');
export const loadFlightWatchlistSuccess = createAction(
  '[Flight Watchlist] Load Flight Watchlist Success',
  props<{ response: FlightWatcher[] }>(),
);
export const loadFlightWatchlistFailure = createAction(
  '[Flight Watchlist] Load Flight Watchlist Failure',
  props<{ error: FailedResponse }>(),
);

/**
 * `flightId` has to be valid JSON, since on success the reducer parses it into the new entry's
 * `watching_data`.
 */
export const createFlightWatchlist = createAction(
  '[Flight Watchlist] Create Flight Watchlist',
  props<FlightKey<string> & { toolkey: string; params: FlightWatcherRequest }>(),
);
export const createFlightWatchlistSuccess = createAction(
  '[Flight Watchlist] Create Flight Watchlist Success',
  props<FlightKey<string>>(),
);
export const createFlightWatchlistFailure = createAction(
  '[Flight Watchlist] Create Flight Watchlist Failure',
  props<FlightKey<string> & { createError: FailedResponse }>(),
);

/** `id` is the watcher's `api_id`. */
export const removeWatcher = createAction(
  '[Flight Watchlist] Remove Watcher',
  props<FlightKey & { id: string }>(),
);
export const removeWatcherSuccess = createAction(
  '[Flight Watchlist] Remove Watcher Success',
  props<FlightKey>(),
);
/**
 * Carries no flight key: the reducer marks nothing while a removal runs, so a failed one leaves
 * nothing to undo.
 */
export const removeWatcherFailure = createAction(
  '[Flight Watchlist] Remove Watcher Failure',
  props<{ removeError: FailedResponse }>(),
);
