/*
 * Starts, answers or fails the loading of one flight's facts in the store; the failed response's
 * own fields sit directly on the failure action, with no wrapping prop.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightInformation } from './flight-details.model';

export const getFlightDetails = createAction(
  '[Flight Details] Get Flight Details',
  props<{ toolKey: string; params: Record<string, string> }>(),
);
export const getFlightDetailsSuccess = createAction(
  '[Flight Details] Get Flight Details Success',
  props<{ details: FlightInformation }>(),
);
export const getFlightDetailsFailure = createAction(
  '[Flight Details] Get Flight Details Failure',
  props<FailedResponse>(),
);
