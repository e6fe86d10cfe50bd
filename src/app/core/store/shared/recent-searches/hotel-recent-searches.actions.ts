/*
 * Actions for recent hotel searches: loading, changing the list in the store, and archiving a
 * search on the server. Load and archive each start a request in HotelRecentSearchesEffects.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecentHotelSearch } from './recent-search.model';

export const loadHotelRecentSearches = createAction('[Hotel Recent Searches] Load');
export const loadHotelRecentSearchesSuccess = createAction(
  '[Hotel Recent Searches] Load Success',
  props<{ recentSearches: RecentHotelSearch[] }>(),
);
export const loadHotelRecentSearchesFailure = createAction(
  '[Hotel Recent Searches] Load Failure',
  props<FailedResponse>(),
);
export const addHotelRecentSearch = createAction(
  '[Hotel Recent Searches] Add',
  props<{ recentSearch: RecentHotelSearch }>(),
);
export const updateHotelRecentSearches = createAction(
  '[Hotel Recent Searches] Update',
  props<{ recentSearches: RecentHotelSearch[] }>(),
);
/**
 * Needs no payload, as the reducer itself finds the entries without a destination.
 */
export const removeInvalidHotelRecentSearches = createAction('[Hotel Recent Searches] Remove Invalid');

/**
 * Names the search by destination, since `id` is optional; the entry stays in the list until
 * success.
 */
export const archiveHotelRecentSearch = createAction(
  '[Hotel Recent Searches] Archive Search',
  props<{ destination: string }>(),
);
export const archiveHotelSuccess = createAction(
  '[Hotel Recent Searches] Archive Search Success',
  props<{ destination: string }>(),
);
/**
 * The reducer has no case for this, so the list stays as it was.
 */
export const archiveHotelFailure = createAction('[Hotel Recent Searches] Archive Search Failure');
