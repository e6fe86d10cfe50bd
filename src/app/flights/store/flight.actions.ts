export * as AllotmentActions from '@app/flights/booking/allotments/allotment.actions';
export * as FlightCheckoutActions from '@app/flights/booking/flight-checkout.actions';
export * as CobusAdminActions from '@app/flights/business/admin/cobus-admin.actions';
export * as FlightPendingCobusAuthorizationActions from '@app/flights/business/authorizations/pending-authorizations.actions';
export * as CheckLoadsActions from '@app/flights/check-loads/check-loads.actions';
export * as FlightAvailabilityActions from '@app/flights/details/selection/flight-availability.actions';
export * as FlightDetailsActions from '@app/flights/details/info/flight-details.actions';
export * as FlightLoadAvailabilityActions from '@app/flights/details/selection/flight-load-availability.actions';
export * as ListingActions from '@app/flights/listing/listing.actions';
export * as FlightLoadsActions from '@app/flights/loads/flight-loads.actions';
export * as StandByListActions from '@app/flights/loads/stand-by/stand-by-list.actions';
export * as FlightResultsActions from '@app/flights/results/flight-results.actions';
export * as FlightSearchFormActions from '@app/flights/search/flight-search-form.actions';

/** All groups at once: `FlightActions.FlightLoadsActions.clearLoads()`. */
export * as FlightActions from './flight.actions';
