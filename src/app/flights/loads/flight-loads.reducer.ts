/*
 * Files loads, pending marks and errors under their load keys, so that cabins can be asked for
 * side by side.
 */
import { createReducer, on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightLoad } from '@app/flights/card/flight.model';
import * as FlightLoadsActions from './flight-loads.actions';

/** Each by its load key. An old error stays beside a new load, and an old load beside a new error. */
export interface FlightLoadsState {
  loads: Record<string, FlightLoad>;
  /**
   * Missing before the first request and false after an answer; readers treat both alike.
   */
  pending: Record<string, boolean>;
  errors: Record<string, FailedResponse>;
}

const initialState: FlightLoadsState = { loads: {}, pending: {}, errors: {} };

/**
 * A request keeps the old load while the new one is on its way. An answer touches its own key
 * only: with A and B pending, a success for A leaves { A: false, B: true }.
 */
export const flightLoadsReducer = createReducer(
  initialState,
  on(FlightLoadsActions.getLoad, (state, { loadKey }) => ({
    ...state,
    pending: { ...state.pending, [loadKey]: true },
  })),
  on(FlightLoadsActions.getLoadSuccess, (state, { id, load }) => ({
    ...state,
    loads: { ...state.loads, [id]: load },
    pending: { ...state.pending, [id]: false },
  })),
  on(FlightLoadsActions.getLoadFailure, (state, { id, error }) => ({
    ...state,
    errors: { ...state.errors, [id]: error },
    pending: { ...state.pending, [id]: false },
  })),
  on(FlightLoadsActions.clearLoads, () => initialState),
);
