/*
 * Declares the requests to read and to change the member's profile, with their ends. Neither
 * success carries data: the effects send the new values to the session record in a separate action
 * just before.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const getUser = createAction('[Profile Actions] Get User');
export const getUserSucess = createAction('[Profile Actions] Get User Success');
export const getUserFailure = createAction('[Profile Actions] Get User Failure', props<FailedResponse>());

/** `params` holds the fields to change, under the API's names. */
export const updateUser = createAction(
  '[Profile Actions] Update User',
  props<{ params: Record<string, unknown> }>(),
);
/**
 * Also makes a reading that is under way start again.
 */
export const updateUserSucess = createAction('[Profile Actions] Update User Success');
export const updateUserFailure = createAction(
  '[Profile Actions] Update User Failure',
  props<FailedResponse>(),
);
