/*
 * Defines the actions by which a load of search filters starts and then succeeds or fails.
 */
import { createAction, props } from '@ngrx/store';
import { CruiseSearchCriteria } from './cruise-search.model';

/** `params` is the engine's query. */
export const loadCruiseSearchFilters = createAction(
  '[Cruises] Load Search Filters',
  props<{ params: string }>(),
);
export const loadCruiseSearchFiltersSuccess = createAction(
  '[Cruises] Load Search Filters Success',
  props<{ response: CruiseSearchCriteria }>(),
);
/**
 * The type admits only null, so no detail of a failure gets into the store.
 */
export const loadCruiseSearchFiltersFailure = createAction(
  '[Cruises] Load Search Filters Failure',
  props<{ error: null }>(),
);
