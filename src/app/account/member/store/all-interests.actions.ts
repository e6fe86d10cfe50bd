/*
 * Declares the request to load all interests and its two ends, of which the failure carries the
 * `FailedResponse` itself as its props.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const loadAllInterests = createAction('[Profile] Load All Interests');
/**
 * The response is `unknown`, so whoever reads it has to narrow its type first.
 */
export const loadAllInterestsSuccess = createAction(
  '[Profile] Load All Interests Success',
  props<{ response: unknown }>(),
);
export const loadAllInterestsFailure = createAction(
  '[Profile] Load All Interests Failure',
  props<FailedResponse>(),
);
