/*
 * Actions through which recent car searches are loaded, added to or replaced in the store; only
 * the load makes CarRecentSearchesEffects send a request.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecentCarSearch } from './recent-search.model';

export const loadCarRecentSearches = createAction('[Car Recent Searches] Load');
export const loadCarRecentSearchesSuccess = createAction(
  '[Car Recent Searches] Load Success',
  props<{ recentSearches: RecentCarSearch[] }>(),
);
export const loadCarRecentSearchesFailure = createAction(
  '[Car Recent Searches] Load Failure',
  props<FailedResponse>(),
);
/**
 * Carries a single search, which the reducer puts first.
 */
export const addCarRecentSearch = createAction(
  '[Car Recent Searches] Add',
  props<{ recentSearch: RecentCarSearch }>(),
);
export const updateCarRecentSearches = createAction(
  '[Car Recent Searches] Update',
  props<{ recentSearches: RecentCarSearch[] }>(),
);
