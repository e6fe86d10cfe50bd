/*
 * Carries the confirmation of an email address: the request brings an id and a token, success
 * brings nothing, and failure brings the refusal.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const confirmEmail = createAction(
  '[Confirm Email] Confirm Email',
  props<{ id: string; token: string }>(),
);
export const confirmEmailSuccess = createAction('[Confirm Email] Confirm Email Success');
export const confirmEmailFailure = createAction(
  '[Confirm Email] Confirm Email Failure',
  props<{ error: FailedResponse }>(),
);
