import { on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as FlightWatchlistActions from './flight-watchlist.actions';
import { FlightWatcher, FlightWatcherRefreshReply } from './flight-watchlist.model';

export interface FlightWatchlistState extends RequestState<FailedResponse> {
  watchlist: FlightWatcher[];
  /** The one that was last asked to go. */
  pendingWatcher: FlightWatcher['id'] | null;
  removePending: boolean;
  removeError: FailedResponse | null;
  /** The last answer, whichever watcher it was for. */
  updateWatcher: FlightWatcherRefreshReply | null;
  updatePending: boolean | null;
  updateError: FailedResponse | null;
  /** The flights watched since the last list or refresh, as JSON. */
  createSuccess: string[];
  /** The flights that are just being watched, as JSON. */
  creating: string[];
  createError: FailedResponse | null;
}

const initialState: FlightWatchlistState = {
  error: null,
  pending: false,
  watchlist: [],
  pendingWatcher: null,
  updateWatcher: null,
  createSuccess: [],
  createError: null,
  creating: [],
  updateError: null,
  updatePending: false,
  removeError: null,
  removePending: false,
};

const without = (flightId: string, creating: string[]) => creating.filter((other) => other !== flightId);

export const flightWatchlistReducer = requestReducer(
  initialState,
  {
    request: FlightWatchlistActions.loadFlightWatchlist,
    success: FlightWatchlistActions.loadFlightWatchlistSuccess,
    failure: FlightWatchlistActions.loadFlightWatchlistFailure,
    answer: ({ response }) => ({ watchlist: response, createSuccess: [] }),
  },
  on(FlightWatchlistActions.createFlightWatchlist, (state, { flightId }) => ({
    ...state,
    creating: [...state.creating, flightId],
  })),
  on(FlightWatchlistActions.createFlightWatchlistSuccess, (state, { flightId }) => ({
    ...state,
    watchlist: [...state.watchlist, { watching_data: JSON.parse(flightId) }],
    createSuccess: [...state.createSuccess, flightId],
    creating: without(flightId, state.creating),
  })),
  on(FlightWatchlistActions.createFlightWatchlistFailure, (state, { createError, flightId }) => ({
    ...state,
    createError,
    creating: without(flightId, state.creating),
  })),
  on(FlightWatchlistActions.updateWatcher, (state) => ({ ...state, updatePending: true })),
  on(FlightWatchlistActions.updateWatcherSuccess, (state, { response }) => ({
    ...state,
    updateError: null,
    updatePending: false,
    updateWatcher: response,
    createSuccess: [],
  })),
  on(FlightWatchlistActions.updateWatcherFailure, (state, { updateError }) => ({
    ...state,
    updateError,
    updatePending: false,
  })),
  on(FlightWatchlistActions.removeWatcher, (state, { flightId }) => ({
    ...state,
    pendingWatcher: flightId,
    removePending: true,
  })),
  on(FlightWatchlistActions.removeWatcherSuccess, (state, { flightId }) => ({
    ...state,
    watchlist: state.watchlist.filter(({ id }) => id !== flightId),
    pendingWatcher: null,
    removeError: null,
    removePending: false,
  })),
  on(FlightWatchlistActions.removeWatcherFailure, (state, { removeError }) => ({
    ...state,
    removeError,
    removePending: false,
  })),
  on(FlightWatchlistActions.clearWatcherPending, (state) => ({
    ...state,
    updatePending: null,
    creating: [],
  })),
);
