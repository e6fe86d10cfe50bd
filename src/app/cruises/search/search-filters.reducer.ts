import { ActionReducer } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { CruiseSearchCriteria } from './cruise-search.model';
import {
  loadCruiseSearchFilters,
  loadCruiseSearchFiltersFailure,
  loadCruiseSearchFiltersSuccess,
} from './search-filters.actions';

/** It stays on the phone, also for the next member. */
export interface CruiseSearchFiltersState extends RequestState<unknown> {
  response: CruiseSearchCriteria;
}

const initialState: CruiseSearchFiltersState = { error: null, pending: false, response: {} };

const followRequest = requestReducer(initialState, {
  request: loadCruiseSearchFilters,
  success: loadCruiseSearchFiltersSuccess,
  failure: loadCruiseSearchFiltersFailure,
  answer: ({ response }) => ({ response }),
});

export const searchFiltersReducer: ActionReducer<CruiseSearchFiltersState> = (state, action) => {
  const next = followRequest(state, action);
  // Older apps have stored it, with a member's pin in it.
  return next.error ? { ...next, error: null } : next;
};
