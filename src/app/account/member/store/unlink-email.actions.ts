import { createAction, props } from '@ngrx/store';
import { UnlinkEmailAnswer } from '@app/account/member/profile.model';
import { FailedResponse } from '@app/core/http/failed-response';

/** The API has refused to save this address, since another account holds it. */
export const emailTaken = createAction('[Unlink Email] Email Taken', props<{ memberEmail: string }>());

/** Mails the address a link that frees it from the account that holds it. */
export const unlinkEmailRequest = createAction(
  '[Unlink Email] Unlink Email Request',
  props<{ memberEmail: string; redirectTo: string }>(),
);
export const unlinkEmailRequestSuccess = createAction(
  '[Unlink Email] Unlink Email Request Success',
  props<{ response: UnlinkEmailAnswer }>(),
);
export const unlinkEmailRequestFailure = createAction(
  '[Unlink Email] Unlink Email Request Failure',
  props<{ error: FailedResponse }>(),
);

export const unlinkEmailVerify = createAction(
  '[Unlink Email] Unlink Email Verify Code',
  props<{ memberEmail: string; verificationCode: string }>(),
);
export const unlinkEmailVerifySuccess = createAction(
  '[Unlink Email] Unlink Email Verify Code Success',
  props<{ response: UnlinkEmailAnswer }>(),
);
export const unlinkEmailVerifyFailure = createAction(
  '[Unlink Email] Unlink Email Verify Code Failure',
  props<{ error: FailedResponse }>(),
);
