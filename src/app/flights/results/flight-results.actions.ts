/*
 * Carries the two requests of the results, fetching a segment's flights and choosing one of them,
 * through the store. Each has a start, a success and a failure. The reducer keeps the flights that
 * arrived until they are cleared.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import { SelectFlightRequest, SelectFlightResponse } from './search-flight.service';

/**
 * Spelled `search_id` here but `searchId` in `selectFlight`; the effects destructure each by its
 * own spelling.
 */
export const getFlights = createAction(
  '[Flight Results] Get Flights',
  props<{ toolKey: string; search_id: string; segmentId: string }>(),
);
export const getFlightSuccess = createAction(
  '[Flight Results] Get Flight Success',
  props<{ searches: FlightSelectionsPage }>(),
);
export const getFlightFailed = createAction('[Flight Results] Get Flight Failed', props<FailedResponse>());

export const clearFlights = createAction('[Flight Results] Clear Flights');

export const selectFlight = createAction(
  '[Flight Results] Select Flight',
  props<{
    toolKey: string;
    searchId: string;
    segmentId: string;
    params: SelectFlightRequest;
  }>(),
);
export const selectFlightSuccess = createAction(
  '[Flight Results] Select Flight Success',
  props<{ res: SelectFlightResponse }>(),
);
export const selectFlightFailure = createAction(
  '[Flight Results] Select Flight Failure',
  props<FailedResponse>(),
);
