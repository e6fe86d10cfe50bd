/*
 * Holds the list of kept searches and the one that was opened, with the progress of reading them.
 * Saving and deleting leave this state as it is.
 */
import { createReducer, on } from '@ngrx/store';
import { RequestState } from '@app/core/store/request-reducer';
import * as CheckLoadsActions from './check-loads.actions';
import { SavedFlights, SavedSearch } from './check-loads.model';

export interface CheckLoadsState extends RequestState {
  savedSearches: SavedSearch[];
  /**
   * Null at first, and again when a new list arrives, so that an opened search doesn't outlive the
   * list it came from.
   */
  currentSearch: SavedFlights | null;
}

const initialState: CheckLoadsState = { savedSearches: [], pending: false, error: null, currentSearch: null };
/**
 * Spread after `state`, as it has to override the old `pending` and `error`.
 */
const done = { pending: false, error: null };

export const checkLoadsReducer = createReducer(
  initialState,
  on(CheckLoadsActions.getSearches, CheckLoadsActions.getSearchById, (state) => ({
    ...state,
    pending: true,
    error: null,
  })),
  on(CheckLoadsActions.getSearchesSuccess, (state, { savedSearches }) => ({
    ...state,
    ...done,
    savedSearches,
    currentSearch: null,
  })),
  on(CheckLoadsActions.getSearchByIdSuccess, (state, { search }) => ({
    ...state,
    ...done,
    currentSearch: search,
  })),
  on(CheckLoadsActions.getSearchesFailure, CheckLoadsActions.getSearchByIdFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
  })),
  on(CheckLoadsActions.clearSearches, () => initialState),
);
