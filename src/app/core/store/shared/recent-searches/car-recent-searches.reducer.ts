/*
 * Keeps recent car searches and the state of their request, changed by a load, an add or an
 * update.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CarRecentSearchesActions from './car-recent-searches.actions';
import { RecentCarSearch } from './recent-search.model';

export interface CarRecentSearchesState extends RequestState {
  recentSearches: RecentCarSearch[];
  loaded: boolean;
}

const initialState: CarRecentSearchesState = {
  recentSearches: [],
  pending: false,
  error: null,
  loaded: false,
};

/**
 * With A and B stored, adding C gives C, A, B. No comparison takes place, so an equal search
 * becomes a second entry. The spread makes a new array, as selectors notice a change by reference.
 */
export const carRecentSearchesReducer = requestReducer(
  initialState,
  {
    request: CarRecentSearchesActions.loadCarRecentSearches,
    success: CarRecentSearchesActions.loadCarRecentSearchesSuccess,
    failure: CarRecentSearchesActions.loadCarRecentSearchesFailure,
    answer: ({ recentSearches }) => ({ recentSearches, loaded: true }),
  },
  on(CarRecentSearchesActions.addCarRecentSearch, (state, { recentSearch }) => ({
    ...state,
    recentSearches: [recentSearch, ...state.recentSearches],
  })),
  on(CarRecentSearchesActions.updateCarRecentSearches, (state, { recentSearches }) => ({
    ...state,
    recentSearches,
  })),
);
