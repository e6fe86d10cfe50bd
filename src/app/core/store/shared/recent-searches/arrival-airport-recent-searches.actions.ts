/*
 * Actions for the recent arrival airports: the effect answers a load with success or failure, and
 * the arrival reducer turns the outcome, an add or an update into state. NgRx matches on the type
 * string, so none may equal one of the departures.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecentAirport } from './recent-search.model';

export const loadArrivalAriportRecentSearches = createAction('[Airports Recent Arrivals Searches] Load');
export const loadArrivalAriportRecentSearchesSuccess = createAction(
  '[Airports Recent Arrivals Searches] Load Success',
  props<{ destinations: RecentAirport[] }>(),
);
export const loadArrivalAriportRecentSearchesFailure = createAction(
  '[Airports Recent Arrivals Searches] Load Failure',
  props<FailedResponse>(),
);
/**
 * Replaces the whole list; a single airport goes through the add action.
 */
export const updateArrivalAirportRecentSearches = createAction(
  '[Airports Recent Arrivals Searches] Update',
  props<{ destinations: RecentAirport[] }>(),
);
export const addArrivalAirportRecentSearches = createAction(
  '[Airports Recent Arrivals Searches] add destination',
  props<{ destination: RecentAirport }>(),
);
