/*
 * Carries the seat load check from request to outcome; a failed response sits whole under `error`,
 * apart from an `error` text that an answer may bring inside `data`.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AvailabilityCheckResult } from '@app/flights/card/flight.model';

export const checkFlightLoadAvailability = createAction(
  '[Flight Load Availability] Check Flight Load Availability',
  props<{ toolkey: string; keys: string[] }>(),
);
export const checkFlightLoadAvailabilitySuccess = createAction(
  '[Flight Load Availability] Check Flight Load Availability Success',
  props<{ data: AvailabilityCheckResult }>(),
);
export const checkFlightLoadAvailabilityFailure = createAction(
  '[Flight Load Availability] Check Flight Load Availability Failure',
  props<{ error: FailedResponse }>(),
);
