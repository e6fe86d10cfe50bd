/*
 * The three steps of loading a stand-by list through the store: the request with its tool key and
 * query, then either the list or the failed response.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { StandByEntry } from './stand-by-list.model';

export const getStandByList = createAction(
  '[Stand-by List] Get Stand-by List',
  props<{ toolkey: string; params: Record<string, string> }>(),
);
export const getStandByListSuccess = createAction(
  '[Stand-by List] Get Stand-by List Success',
  props<{ list: StandByEntry[] }>(),
);
export const getStandByListFailure = createAction(
  '[Stand-by List] Get Stand-by List Failure',
  props<FailedResponse>(),
);
