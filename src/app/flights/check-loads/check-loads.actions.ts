/*
 * Names what can be asked about kept searches and how each request can end. Saving, listing,
 * reading one and deleting each have a starting action, a success and a failure. The effects take
 * up the starting action and answer with one of the other two, and the reducer stores what the
 * reads bring.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CheckLoadsSavedSearch, CheckLoadsSaveRequest, SavedFlights } from './check-loads.model';

export const saveSearch = createAction(
  '[Check Loads] Save Search',
  props<{ toolKey: string; params: CheckLoadsSaveRequest }>(),
);
/**
 * Carries no data, and the reducer doesn't react to it: a list that should show the new search has
 * to be asked for again.
 */
export const saveSearchSuccess = createAction('[Check Loads] Save Search Success');
export const saveSearchFailure = createAction('[Check Loads] Save Search Failure', props<FailedResponse>());

export const getSearches = createAction('[Check Loads] Get Searches', props<{ toolKey: string }>());
export const getSearchesSuccess = createAction(
  '[Check Loads] Get Searches Success',
  props<{ savedSearches: CheckLoadsSavedSearch[] }>(),
);
export const getSearchesFailure = createAction('[Check Loads] Get Searches Failure', props<FailedResponse>());

/**
 * `id` takes both types because `check_load_id` of a listed search may be either.
 */
export const getSearchById = createAction(
  '[Check Loads] Get Search by ID',
  props<{ toolKey: string; id: number | string }>(),
);
export const getSearchByIdSuccess = createAction(
  '[Check Loads] Get Search by ID Success',
  props<{ search: SavedFlights }>(),
);
export const getSearchByIdFailure = createAction(
  '[Check Loads] Get Search by ID Failure',
  props<FailedResponse>(),
);

export const deleteSearch = createAction(
  '[Check Loads] Delete Search',
  props<{ toolKey: string; id: number | string }>(),
);
export const deleteSearchSuccess = createAction('[Check Loads] Delete Search Success');
export const deleteSearchFailure = createAction(
  '[Check Loads] Delete Search Failure',
  props<FailedResponse>(),
);
