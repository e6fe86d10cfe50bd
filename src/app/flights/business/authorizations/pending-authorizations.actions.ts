/*
 * Carries the request for the pending trips through the store: the first action starts it without
 * any data, and one of the other two ends it, with the trips or with the failed response.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { PendingCobusAuthorization } from './pending-authorization.model';

export const getPendingAuthorizations = createAction(
  '[Flight Pending Cobus Authorization] Get Flight Pending Cobus Authorization',
);
export const getPendingAuthorizationsSuccess = createAction(
  '[Flight Pending Cobus Authorization] Get Flight Pending Cobus Authorization Success',
  props<{ authorizations: PendingCobusAuthorization[] }>(),
);
export const getPendingAuthorizationsFailed = createAction(
  '[Flight Pending Cobus Authorization] Get Flight Pending Cobus Authorization Failed',
  props<FailedResponse>(),
);
