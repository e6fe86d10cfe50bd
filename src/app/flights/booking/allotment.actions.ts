/*
 * Names the steps of applying an allotment as store actions. NgRx tells actions apart by their
 * type text, and the first three have the same texts as those in `allotments/allotment.actions`.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const applyAllotment = createAction(
  '[Allotment] Apply Allotment',
  props<{ toolkey: string; searchId: string; params: object }>(),
);
export const applyAllotmentSuccess = createAction(
  '[Allotment] Apply Allotment Success',
  props<{ data: object }>(),
);
export const applyAllotmentFailure = createAction(
  '[Allotment] Apply Allotment Failure',
  props<{ error: FailedResponse }>(),
);
export const clearAllotment = createAction('[Allotment] Clear Allotment');
