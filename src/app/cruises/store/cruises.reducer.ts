/*
 * Names the cruises part of the store and maps each field of its state to the reducer that keeps
 * it.
 */
import { ActionReducerMap } from '@ngrx/store';
import { CruiseSearchFiltersState, searchFiltersReducer } from '@app/cruises/search/search-filters.reducer';

export const cruisesFeatureKey = 'cruises';

/** Kept on the device under these names. */
export interface CruisesState {
  searchFilters: CruiseSearchFiltersState;
}

export const cruisesReducers: ActionReducerMap<CruisesState> = { searchFilters: searchFiltersReducer };
