/*
 * Gives pages read access to the flight state without knowing its shape. Most selectors pick one
 * field of one slice, and two go a level deeper with optional chaining, so they give undefined
 * until there is something to read.
 */
import { createSelector } from '@ngrx/store';
import { featureSelectors } from '@app/core/store/feature-selectors';
import { newFlightsKey, NewFlightsState } from '@app/flights/booking/new-flights.reducer';
import { flightFeatureKey, FlightState } from './flight.reducer';

const { field } = featureSelectors<FlightState>(flightFeatureKey);

export const selectSearchFormConfig = field('flightSearchForm', 'searchFormConfig');
export const selectTicketingSearchFormConfig = createSelector(
  selectSearchFormConfig,
  (held) => held?.ticketing,
);

/** The search whose flights came last. */
export const selectSearch = createSelector(
  field('flightResults', 'searches'),
  (searches) => searches?.search,
);

/**
 * Comes from a separate feature state with its own key, not from FlightState.
 */
export const selectNewFlights = featureSelectors<NewFlightsState>(newFlightsKey).slice('waiting');

export const selectFlightLoads = field('flightLoads', 'loads');
export const selectFlightLoadsPending = field('flightLoads', 'pending');
export const selectFlightLoadsErrors = field('flightLoads', 'errors');
