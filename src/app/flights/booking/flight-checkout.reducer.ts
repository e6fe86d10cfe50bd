/*
 * Keeps whether a booking is under way and how the last one failed. A new attempt changes only
 * `loading`, so an earlier error stays until that attempt ends: success clears it, and another
 * failure replaces it.
 */
import { createReducer, on } from '@ngrx/store';
import * as FlightCheckoutActions from './flight-checkout.actions';

export interface FlightCheckoutState {
  /** What the API has said, or that it has given the search up. */
  error: unknown;
  loading: boolean;
}

const initialState: FlightCheckoutState = { error: null, loading: false };

export const flightCheckoutReducer = createReducer(
  initialState,
  on(FlightCheckoutActions.bookFlight, (state) => ({ ...state, loading: true })),
  on(FlightCheckoutActions.bookFlightSuccess, () => ({ error: null, loading: false })),
  on(
    FlightCheckoutActions.bookFlightFailure,
    FlightCheckoutActions.bookFlightFailureTimeout,
    (_state, { error }) => ({ error, loading: false }),
  ),
  on(FlightCheckoutActions.clearFlightError, () => initialState),
);
