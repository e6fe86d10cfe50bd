/*
 * Holds the state of two checks on a flight, one of the seats themselves and one of their loads.
 * Both states have the same shape and start from the same object, which therefore must not be
 * mutated. Each reducer listens to its own request, success and failure actions.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { FailedResponse } from '@app/core/http/failed-response';
import { AvailabilityCheckResult } from '@app/flights/card/flight.model';
import * as FlightAvailabilityActions from './flight-availability.actions';
import * as FlightLoadAvailabilityActions from './flight-load-availability.actions';

/** What is asked before a flight is chosen. */
export interface AvailabilityCheckState extends RequestState<FailedResponse> {
  data: AvailabilityCheckResult | null;
}

const initialState: AvailabilityCheckState = { error: null, data: null, pending: false };

/**
 * A failure empties `data`, so that an answer about other seats doesn't outlive it.
 */
export const flightAvailabilityReducer = requestReducer(
  initialState,
  {
    request: FlightAvailabilityActions.checkAvailability,
    success: FlightAvailabilityActions.checkAvailabilitySuccess,
    failure: FlightAvailabilityActions.checkAvailabilityFailure,
    answer: ({ data }) => ({ data }),
    failed: { data: null },
  },
  on(FlightAvailabilityActions.clearCheckAvailability, () => initialState),
);

/** Unlike the other check it keeps an old error beside a new answer, and an old answer beside a new error. */
export const flightLoadAvailabilityReducer = requestReducer(
  initialState,
  {
    request: FlightLoadAvailabilityActions.checkFlightLoadAvailability,
    success: FlightLoadAvailabilityActions.checkFlightLoadAvailabilitySuccess,
    failure: FlightLoadAvailabilityActions.checkFlightLoadAvailabilityFailure,
    // `error` is read from the state before; an `error` that the answer brings stays inside
    // `data`.
    answer: ({ data }, { error }) => ({ data, error }),
  },
  on(FlightLoadAvailabilityActions.clearCheckFlightLoadAvailability, () => initialState),
);
