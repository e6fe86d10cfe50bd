import { createAction, props } from '@ngrx/store';
import { ChangePasswordForm } from '@app/account/member/profile.model';

export const changePassword = createAction(
  '[Profile] Change Password',
  props<{ form: ChangePasswordForm }>(),
);
/** The message is a translation key. */
export const changePasswordSuccess = createAction(
  '[Profile] Change Password Success',
  props<{ successMessage: string }>(),
);
/** The API's own text; absent when the request did not reach it. */
export const changePasswordFailure = createAction(
  '[Profile] Change Password Failure',
  props<{ error?: string }>(),
);
