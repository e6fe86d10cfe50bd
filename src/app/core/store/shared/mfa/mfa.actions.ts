/*
 * Defines the steps of a verification: a code is sent by email or SMS, then checked, and enrolling
 * is a request of its own. Both ways of sending share one success and one failure action. The
 * failures hold the response's fields directly.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CodeCheck, EmailCodeRequest, MfaAction, MfaEnrollment, SmsCodeRequest } from './mfa.model';

export const sendCodeByEmail = createAction(
  '[MFA] Send Code By Email',
  props<{ params: EmailCodeRequest }>(),
);
export const sendCodeBySMS = createAction('[MFA] Send Code By SMS', props<{ params: SmsCodeRequest }>());
/**
 * `params` is unknown here, so whoever reads it has to narrow its type first.
 */
export const sendCodeSuccess = createAction('[MFA] Send Code Success', props<{ params: unknown }>());
export const sendCodeFailure = createAction('[MFA] Send Code Failure', props<FailedResponse>());

export const verifyCode = createAction('[MFA] Verify Code', props<{ params: CodeCheck }>());
/**
 * Names what the verification was for, so that a listener can tell a password reset from a profile
 * update.
 */
export const verifyCodeSuccess = createAction('[MFA] Verify Code Success', props<{ action: MfaAction }>());
export const verifyCodeFailure = createAction('[MFA] Verify Code Failure', props<FailedResponse>());

export const enroll = createAction('[MFA] Enroll', props<{ params: MfaEnrollment }>());
export const enrollSuccess = createAction('[MFA] Enroll Success');
export const enrollFailure = createAction('[MFA] Enroll Failure', props<FailedResponse>());

/** The member has to verify again before the next protected change. */
export const resetMfaRequest = createAction('[MFA] Reset MFA Request');
export const isMfaModalActive = createAction('[MFA] Mfa Modal Active', props<{ isActive: boolean }>());
