/*
 * Joins the reducers for the search form, the results and the loads into one feature state, which
 * is registered and read under a single key.
 */
import { ActionReducerMap } from '@ngrx/store';
import { flightLoadsReducer, FlightLoadsState } from '@app/flights/loads/flight-loads.reducer';
import { flightResultsReducer, FlightResultsState } from '@app/flights/results/flight-results.reducer';
import {
  flightSearchFormReducer,
  FlightSearchFormState,
} from '@app/flights/search/flight-search-form.reducer';

/**
 * Registration and selectors share this constant; with different keys the selectors would miss the
 * state.
 */
export const flightFeatureKey = 'flight';

export interface FlightState {
  flightSearchForm: FlightSearchFormState;
  flightResults: FlightResultsState;
  flightLoads: FlightLoadsState;
}

export const flightReducers: ActionReducerMap<FlightState> = {
  flightSearchForm: flightSearchFormReducer,
  flightResults: flightResultsReducer,
  flightLoads: flightLoadsReducer,
};
