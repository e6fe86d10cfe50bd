/*
 * Names the three steps of loading an insurance policy: the request with its id, then either the
 * policy or the failed response. The type strings must stay distinct, since NgRx tells actions
 * apart by them.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { InsuranceReservation } from '@app/payments/insurance/trip-insurance.service';

export const getInsuranceReservation = createAction(
  '[Insurance Reservation] Get Insurance Reservation',
  props<{ id: string }>(),
);
export const getInsuranceReservationSuccess = createAction(
  '[Insurance Reservation] Get Insurance Reservation Success',
  props<{ insuranceReservation: InsuranceReservation }>(),
);
export const getInsuranceReservationFailure = createAction(
  '[Insurance Reservation] Get Insurance Reservation Failure',
  props<FailedResponse>(),
);
