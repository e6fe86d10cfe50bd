import { createReducer, on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RequestState } from '@app/core/store/request-reducer';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import * as FlightResultsActions from './flight-results.actions';
import { SelectFlightResponse } from './search-flight.service';

export interface FlightResultsState extends RequestState {
  searchId: string;
  /** Empty after `clearFlights`. */
  searches: FlightSelectionsPage | never[] | null;
  /** "1" is the first. */
  segmentId: string;
}

const initialState: FlightResultsState = {
  error: null,
  searchId: '',
  pending: true,
  searches: null,
  segmentId: '',
};

/** A search and a new date stay pending: the flights that are asked for next end it. */
export const flightResultsReducer = createReducer(
  initialState,
  on(FlightResultsActions.search, (state) => ({ ...state, pending: true, error: null })),
  on(FlightResultsActions.searchSuccess, (state, { search_id }) => ({ ...state, searchId: search_id })),
  on(FlightResultsActions.getFlights, (state, { search_id, segmentId }) => ({
    ...state,
    searchId: search_id,
    segmentId,
    pending: true,
    error: null,
  })),
  on(FlightResultsActions.getFlightSuccess, (state, { searches }) => ({
    ...state,
    searches,
    pending: false,
  })),
  on(FlightResultsActions.searchFailure, FlightResultsActions.getFlightFailed, (state, { error }) => ({
    ...state,
    searchId: '',
    error,
    pending: false,
  })),
  on(FlightResultsActions.changeFlightsDate, (state) => ({ ...state, pending: true })),
  on(FlightResultsActions.changeFlightsDateFailed, (state, { error }) => ({
    ...state,
    error,
    pending: false,
  })),
  on(FlightResultsActions.clearFlights, (state) => ({ ...state, pending: false, searches: [] })),
);

/** What came of choosing a flight. The last choice stays until the next one. */
export interface UserSelectFlightState extends RequestState<FailedResponse> {
  complete: boolean;
  selection: SelectFlightResponse | null;
}

const nothingSelected: UserSelectFlightState = {
  error: null,
  pending: false,
  complete: false,
  selection: null,
};

export const userSelectFlightReducer = createReducer(
  nothingSelected,
  on(FlightResultsActions.selectFlight, (state) => ({
    ...state,
    pending: true,
    complete: false,
    error: null,
  })),
  on(FlightResultsActions.selectFlightSuccess, (_state, { res }) => ({
    pending: false,
    complete: true,
    error: null,
    selection: res,
  })),
  on(FlightResultsActions.selectFlightFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
    complete: true,
  })),
  on(FlightResultsActions.clearErrors, (state) => ({ ...state, error: null })),
);
