import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AccountCredentials, ResetRequest, VerifyOptions } from './reset-password.model';

export const resetPassword = createAction('[Forgot Password] Reset', props<{ credentials: ResetRequest }>());
export const resetPasswordSuccess = createAction(
  '[Forgot Password] Reset Success',
  props<{ response: unknown }>(),
);
export const resetPasswordFailure = createAction(
  '[Forgot Password] Reset Failure',
  props<{ error: FailedResponse }>(),
);

/** Asks by which ways a member can get a new password. */
export const verifyOptions = createAction(
  '[Forgot Password] Verify Options',
  props<{ credentials: AccountCredentials }>(),
);
export const verifyOptionsSuccess = createAction(
  '[Forgot Password] Verify Options Success',
  props<{ response: VerifyOptions }>(),
);
export const verifyOptionsFailure = createAction(
  '[Forgot Password] Verify Options Failure',
  props<{ error: FailedResponse }>(),
);

/** Counts the look-ups that found no account. */
export const addAttempt = createAction('[Forgot Password] Add Attempt');
export const resetAttempts = createAction('[Forgot Password] Reset Attempts');
