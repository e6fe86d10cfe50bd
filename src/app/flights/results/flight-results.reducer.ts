import { createReducer, on } from '@ngrx/store';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import * as FlightResultsActions from './flight-results.actions';

/** The flights that came last: a checkout wants to know how they were found. */
export interface FlightResultsState {
  searches: FlightSelectionsPage | null;
}

const initialState: FlightResultsState = { searches: null };

export const flightResultsReducer = createReducer<FlightResultsState>(
  initialState,
  on(FlightResultsActions.getFlightSuccess, (_state, { searches }) => ({ searches })),
  on(FlightResultsActions.clearFlights, () => initialState),
);
