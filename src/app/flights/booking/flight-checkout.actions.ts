import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { SessionTimeout } from './flight-checkout.model';

export const bookFlight = createAction(
  '[Flight Checkout] Book Flight',
  props<{ toolkey: string; searchId: string; params: object }>(),
);
export const bookFlightSuccess = createAction(
  '[Flight Checkout] Book Flight Success',
  props<{ resp: { redirect: string } }>(),
);
export const bookFlightFailure = createAction(
  '[Flight Checkout] Book Flight Failure',
  props<FailedResponse>(),
);
export const bookFlightFailureTimeout = createAction(
  '[Flight Checkout] Book Flight Failure Session Timeout',
  props<{ error: SessionTimeout }>(),
);
export const clearFlightError = createAction('[Flight Checkout] Clear Flight Error');
