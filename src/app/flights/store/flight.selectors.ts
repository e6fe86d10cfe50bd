import { createSelector } from '@ngrx/store';
import { featureSelectors } from '@app/core/store/feature-selectors';
import { flightFeatureKey, FlightState } from './flight.reducer';

const { slice, field } = featureSelectors<FlightState>(flightFeatureKey);

// The search form

export const selectSearchFormConfig = field('flightSearchForm', 'searchFormConfig');
export const selectTicketingSearchFormConfig = createSelector(
  selectSearchFormConfig,
  (held) => held?.ticketing,
);
export const selectListingSearchFormConfig = createSelector(selectSearchFormConfig, (held) => held?.listing);
export const selectCobusSearchFormConfig = createSelector(selectSearchFormConfig, (held) => held?.cobus);
export const selectCheckLoadsSearchFormConfig = createSelector(
  selectSearchFormConfig,
  (held) => held?.check_loads,
);
export const selectFlightSearchFormError = field('flightSearchForm', 'error');

const selectSearchFormPending = field('flightSearchForm', 'pending');
export const selectTicketingSearchFormPending = createSelector(
  selectSearchFormPending,
  (pending) => pending?.ticketing,
);
export const selectListingSearchFormPending = createSelector(
  selectSearchFormPending,
  (pending) => pending?.listing,
);
export const selectCobusSearchFormPending = createSelector(
  selectSearchFormPending,
  (pending) => pending?.cobus,
);

export const selectTicketingPassengers = createSelector(
  selectTicketingSearchFormConfig,
  (config) => config?.passengers,
);
export const selectRemainingProgramsDetails = createSelector(
  selectTicketingPassengers,
  (passengers) => passengers?.remainingProgramsDetails,
);
export const selectEmployeeCarrierCode = createSelector(
  selectTicketingPassengers,
  (passengers) => passengers?.employee?.carrierCode,
);
/** Of whichever tool was loaded, and so are the airlines. */
export const selectWelcomeMessage = createSelector(selectTicketingSearchFormConfig, (config) =>
  config ? config.welcomeMessage : '',
);
export const selectTransportingAirlines = createSelector(
  selectTicketingSearchFormConfig,
  (config) => config?.transportingAirlines,
);
export const selectAirlinesByReasonForTravel = field('flightSearchForm', 'airlines');

// The search

export const selectSearchFlights = field('flightSearchForm', 'searchFlights');
export const selectSearchFlightsToolKey = createSelector(selectSearchFlights, (search) => search?.toolKey);
export const selectSearchParams = createSelector(selectSearchFlights, (search) =>
  search ? search.searchParams : null,
);
export const selectSearchLegs = createSelector(selectSearchParams, (params) => (params ? params.legs : null));

// Its flights

export const selectSearches = field('flightResults', 'searches');
export const selectSearch = createSelector(selectSearches, (searches) => {
  if (!searches) return null;
  return 'search' in searches ? searches.search : undefined;
});
export const selectSearchSegments = createSelector(selectSearch, (search) =>
  search ? search.segments : null,
);
export const selectSearchId = field('flightResults', 'searchId');
export const selectSegmentId = field('flightResults', 'segmentId');
export const selectFlightResultsPending = field('flightResults', 'pending');
export const selectFlightResultsError = field('flightResults', 'error');

// One flight

export const selectFlightSelection = field('userSelectFlight', 'selection');
export const selectFlightSelectionError = field('userSelectFlight', 'error');
export const selectFlightAvailability = slice('flightAvailability');
export const selectFlightLoadAvailability = slice('flightLoadAvailability');
export const selectFlightLoads = field('flightLoads', 'loads');
export const selectFlightLoadsPending = field('flightLoads', 'pending');
export const selectFlightLoadsErrors = field('flightLoads', 'errors');
export const selectStandByList = field('flightStandByList', 'list');
export const selectStandByListPending = field('flightStandByList', 'pending');
export const selectFlightDetails = field('flightDetails', 'details');
export const selectFlightDetailsPending = field('flightDetails', 'pending');
export const selectFlightDetailsError = field('flightDetails', 'error');

// Listings that are cancelled or changed

export const selectBookingPending = field('booking', 'pending');
export const selectListingError = field('booking', 'error');
export const selectBookingCancel = field('booking', 'cancel');
export const selectBookingModify = field('booking', 'modify');
