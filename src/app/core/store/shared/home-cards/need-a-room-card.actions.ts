/*
 * Carries the request for the "need a room" card and its outcome; the failure holds the response's
 * fields directly, without an `error` key.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { NeedARoomCard } from './home-card.model';

export const getNeedARoomCard = createAction('[Need a Room Card] Get');
export const getNeedARoomCardSuccess = createAction(
  '[Need a Room Card] Get Success',
  props<{ card: NeedARoomCard }>(),
);
export const getNeedARoomCardFailure = createAction(
  '[Need a Room Card] Get Failure',
  props<FailedResponse>(),
);
