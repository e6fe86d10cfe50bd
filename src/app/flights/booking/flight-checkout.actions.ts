/*
 * Describes an attempt to book as store events: `bookFlight` carries what the request needs, and
 * success or failure tells how it ended. The failure takes a `FailedResponse` as its props, so
 * `error` sits directly on the action.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { BookedFlights } from './booking-page.model';

export const bookFlight = createAction(
  '[Flight Checkout] Book Flight',
  props<{ toolkey: string; searchId: string; params: object }>(),
);
export const bookFlightSuccess = createAction(
  '[Flight Checkout] Book Flight Success',
  props<{ resp: BookedFlights }>(),
);
export const bookFlightFailure = createAction(
  '[Flight Checkout] Book Flight Failure',
  props<FailedResponse>(),
);

/** Whoever has to hear of the booking has. */
export const newFlightFollowedUp = createAction(
  '[Flight Checkout] New Flight Followed Up',
  props<{ booking: string }>(),
);
