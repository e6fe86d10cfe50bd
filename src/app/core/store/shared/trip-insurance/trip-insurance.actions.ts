import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { TripInsurancePlan } from './trip-insurance-plan.model';

export const loadTripInsuranceDetails = createAction('[Trip Insurance] Load');
export const loadTripInsuranceDetailsSuccess = createAction(
  '[Trip Insurance] Load Success',
  props<{ details: TripInsurancePlan }>(),
);
export const loadTripInsuranceDetailsFailure = createAction(
  '[Trip Insurance] Load Failure',
  props<FailedResponse>(),
);
