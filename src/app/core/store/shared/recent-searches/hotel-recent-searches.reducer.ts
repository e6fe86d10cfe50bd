/*
 * Keeps recent hotel searches and the state of their request. Besides load, add and update, it
 * removes entries without a destination and those whose archiving has succeeded.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelRecentSearchesActions from './hotel-recent-searches.actions';
import { RecentHotelSearch } from './recent-search.model';

export interface HotelRecentSearchesState extends RequestState {
  recentSearches: RecentHotelSearch[];
  loaded: boolean;
}

const initialState: HotelRecentSearchesState = {
  error: null,
  pending: false,
  recentSearches: [],
  loaded: false,
};

/**
 * Load success has a second case that filters the state, not the payload, so it relies on `answer`
 * having stored the new list first. Archiving compares the destination exactly: with Rome, Paris,
 * Rome stored, archiving Rome leaves Paris alone, as both entries for Rome go.
 */
export const hotelRecentSearchesReducer = requestReducer(
  initialState,
  {
    request: HotelRecentSearchesActions.loadHotelRecentSearches,
    success: HotelRecentSearchesActions.loadHotelRecentSearchesSuccess,
    failure: HotelRecentSearchesActions.loadHotelRecentSearchesFailure,
    answer: ({ recentSearches }) => ({ recentSearches, loaded: true }),
  },
  on(HotelRecentSearchesActions.addHotelRecentSearch, (state, { recentSearch }) => ({
    ...state,
    recentSearches: [recentSearch, ...state.recentSearches],
  })),
  on(HotelRecentSearchesActions.updateHotelRecentSearches, (state, { recentSearches }) => ({
    ...state,
    recentSearches,
  })),
  on(
    HotelRecentSearchesActions.loadHotelRecentSearchesSuccess,
    HotelRecentSearchesActions.removeInvalidHotelRecentSearches,
    (state) => ({
      ...state,
      recentSearches: state.recentSearches.filter((search) => search.destination),
    }),
  ),
  on(HotelRecentSearchesActions.archiveHotelSuccess, (state, { destination }) => ({
    ...state,
    recentSearches: state.recentSearches.filter((search) => search.destination !== destination),
  })),
);
