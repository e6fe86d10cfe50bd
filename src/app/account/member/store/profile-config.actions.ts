/*
 * Declares the request for the configuration of the profile's fields, with its success and
 * failure.
 */
import { createAction, props } from '@ngrx/store';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { FailedResponse } from '@app/core/http/failed-response';

export const getProfileConfig = createAction('[Profile Config] Get Config');
/**
 * `response` is the configuration itself; the effect has already taken it out of the answer's
 * `config`.
 */
export const getProfileConfigSuccess = createAction(
  '[Profile Config] Get Config Success',
  props<{ response: ProfileFieldConfig }>(),
);
export const getProfileConfigFailure = createAction(
  '[Profile Config] Get Config Failure',
  props<FailedResponse>(),
);
