/*
 * The request for the API's switches and values with its two outcomes; the effect answers it, and
 * the reducer stores the result.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AppConfig } from './app-config.model';

export const getAppConfig = createAction('[App Config] Get App Config');
export const getAppConfigSuccess = createAction(
  '[App Config] Get App Config Success',
  props<{ config: AppConfig }>(),
);
export const getAppConfigFailure = createAction(
  '[App Config] Get App Config Failure',
  props<FailedResponse>(),
);
