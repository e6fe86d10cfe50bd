/*
 * Keeps the facts of one flight with the pending flag and error of their request; `details` is
 * null until an answer has come.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as FlightDetailsActions from './flight-details.actions';
import { FlightInformation } from './flight-details.model';

export interface FlightDetailsState extends RequestState {
  details: FlightInformation | null;
}

const initialState: FlightDetailsState = { details: null, error: null, pending: false };

export const flightDetailsReducer = requestReducer(
  initialState,
  {
    request: FlightDetailsActions.getFlightDetails,
    success: FlightDetailsActions.getFlightDetailsSuccess,
    failure: FlightDetailsActions.getFlightDetailsFailure,
    // Carries the error of the state before over, so an answer alone doesn't clear it.
    answer: ({ details }, { error }) => ({ details, error }),
  },
  on(FlightDetailsActions.clearFlightDetails, () => initialState),
);
