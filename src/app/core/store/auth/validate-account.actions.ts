import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const validateAccount = createAction(
  '[Validate Account] Validate Account',
  props<{ credentials: object }>(),
);
export const validateAccountFailure = createAction(
  '[Validate Account] Validate Account Failure',
  props<{ error: FailedResponse }>(),
);

export const validateUser = createAction(
  '[Validate Account] Validate User',
  props<{ credentials: object }>(),
);
export const validateUserSuccess = createAction(
  '[Validate Account] Validate User Success',
  props<{ response: { valid?: boolean; ftl?: boolean } }>(),
);
export const validateUserFailure = createAction(
  '[Validate Account] Validate User Failure',
  props<{ error: FailedResponse }>(),
);

export const clear = createAction('[Validate Account] Clear');
