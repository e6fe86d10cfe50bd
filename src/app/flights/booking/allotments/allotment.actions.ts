import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

/** `params` is the id of a program. Without one the allotment that was applied is given up. */
export const applyAllotment = createAction(
  '[Allotment] Apply Allotment',
  props<{ toolkey: string; searchId: string; params?: string }>(),
);
export const applyAllotmentSuccess = createAction(
  '[Allotment] Apply Allotment Success',
  props<{ data: { redirect: string } }>(),
);
export const applyAllotmentFailure = createAction(
  '[Allotment] Apply Allotment Failure',
  props<FailedResponse>(),
);
