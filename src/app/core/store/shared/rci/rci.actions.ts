/*
 * Carries the request for a redirect address and its outcome: the success nests it as
 * `response.redirect_to`, the error action holds the failed response's fields directly.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const getRciRedirectUrl = createAction('[Rci] Get Redirect Url');
export const getRciRedirectUrlSuccess = createAction(
  '[Rci] Get Redirect Url Success',
  props<{ response: { redirect_to: string } }>(),
);
export const getRciRedirectUrlError = createAction('[Rci] Get Redirect Url Error', props<FailedResponse>());
