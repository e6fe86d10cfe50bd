/*
 * Actions for the recent departure airports, the counterpart of the arrival ones with the same
 * payloads. The departure effect listens for the load and dispatches its outcome; add and update
 * go straight to the reducer, without a request.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecentAirport } from './recent-search.model';

export const loadDepartureAriportRecentSearches = createAction('[Airports Recent Departure Searches] Load');
export const loadDepartureAriportRecentSearchesSuccess = createAction(
  '[Airports Recent Departures Searches] Load Success',
  props<{ destinations: RecentAirport[] }>(),
);
export const loadDepartureAriportRecentSearchesFailure = createAction(
  '[Airports Recent Departures Searches] Load Failure',
  props<FailedResponse>(),
);
export const updateDepartureAirportRecentSearches = createAction(
  '[Airports Recent Departures Searches] Update',
  props<{ destinations: RecentAirport[] }>(),
);
/**
 * Takes one airport, which lands ahead of those already held.
 */
export const addDepartureAirportRecentSearches = createAction(
  '[Airports Recent Departures Searches] Add destination',
  props<{ destination: RecentAirport }>(),
);
