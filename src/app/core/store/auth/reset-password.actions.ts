import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { NewPassword, ResetCodeCheck } from './reset-password.model';

export const validate = createAction('[Reset Password] Validate', props<{ hash: string }>());
export const validateSuccess = createAction('[Reset Password] Validate Success');

export const updatePassword = createAction(
  '[Reset Password] Update Password',
  props<{ credentials: NewPassword }>(),
);
export const updatePasswordSuccess = createAction(
  '[Reset Password] Update Password Success',
  props<{ response: unknown }>(),
);

export const resetPasswordFailure = createAction(
  '[Reset Password] Reset Password Failure',
  props<{ error: FailedResponse }>(),
);

export const validateCodeResetPassword = createAction(
  '[Reset Password] Validate Code Reset Password',
  props<{ params: ResetCodeCheck }>(),
);
export const validateCodeResetPasswordSuccess = createAction(
  '[Reset Password] Validate Code Reset Password Success',
  props<{ response: { h: string } }>(),
);
export const validateCodeResetPasswordFailure = createAction(
  '[Reset Password] Validate Code Reset Password Failure',
  props<{ error: FailedResponse }>(),
);
