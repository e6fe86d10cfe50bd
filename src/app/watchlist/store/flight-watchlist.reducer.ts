/*
 * Keeps the watched flights and the keys of those still being added. `requestReducer` handles the
 * three load actions, while the `on` handlers apply single changes without touching `pending` or
 * `error`. A flight joins the list only on success, built from its own key.
 */
import { on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as FlightWatchlistActions from './flight-watchlist.actions';
import { FlightWatcher } from './flight-watchlist.model';

export interface FlightWatchlistState extends RequestState<FailedResponse> {
  watchlist: FlightWatcher[];
  /** The flights that are just being watched, as JSON. */
  creating: string[];
}

const initialState: FlightWatchlistState = { error: null, pending: false, watchlist: [], creating: [] };

/**
 * Takes out every equal key: from ['a', 'b', 'a'] without 'a' only ['b'] is left.
 */
const without = (flightId: string, creating: string[]) => creating.filter((other) => other !== flightId);

export const flightWatchlistReducer = requestReducer(
  initialState,
  {
    request: FlightWatchlistActions.loadFlightWatchlist,
    success: FlightWatchlistActions.loadFlightWatchlistSuccess,
    failure: FlightWatchlistActions.loadFlightWatchlistFailure,
    // The loaded list replaces the old one whole, so an entry added here without ids gives way to
    // the one the API sends.
    answer: ({ response }) => ({ watchlist: response }),
  },
  on(FlightWatchlistActions.createFlightWatchlist, (state, { flightId }) => ({
    ...state,
    creating: [...state.creating, flightId],
  })),
  on(FlightWatchlistActions.createFlightWatchlistSuccess, (state, { flightId }) => ({
    ...state,
    watchlist: [...state.watchlist, { watching_data: JSON.parse(flightId) }],
    creating: without(flightId, state.creating),
  })),
  on(FlightWatchlistActions.createFlightWatchlistFailure, (state, { flightId }) => ({
    ...state,
    creating: without(flightId, state.creating),
  })),
  on(FlightWatchlistActions.removeWatcherSuccess, (state, { flightId }) => ({
    ...state,
    watchlist: state.watchlist.filter(({ id }) => id !== flightId),
  })),
);
