/*
 * Carries the seat check from request to answer or failure, under the same type prefix as the load
 * check, so only the words after the bracket keep the two apart in the store.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AvailabilityCheckResult } from '@app/flights/card/flight.model';

export const checkAvailability = createAction(
  '[Flight Load Availability] Check Availability',
  props<{ toolkey: string; keys: string[] }>(),
);
export const checkAvailabilitySuccess = createAction(
  '[Flight Load Availability] Check Availability Success',
  props<{ data: AvailabilityCheckResult }>(),
);
export const checkAvailabilityFailure = createAction(
  '[Flight Load Availability] Check Availability Failure',
  props<{ error: FailedResponse }>(),
);
