import { ActionReducerMap } from '@ngrx/store';
import { cobusAdminReducer, CobusAdminState } from '@app/flights/business/cobus-admin.reducer';
import {
  flightPendingCobusAuthorizationsReducer,
  PendingCobusAuthorizationsState,
} from '@app/flights/business/pending-authorizations.reducer';
import { checkLoadsReducer, CheckLoadsState } from '@app/flights/check-loads/check-loads.reducer';
import {
  AvailabilityCheckState,
  flightAvailabilityReducer,
  flightLoadAvailabilityReducer,
} from '@app/flights/details/selection/availability.reducer';
import { flightDetailsReducer, FlightDetailsState } from '@app/flights/details/info/flight-details.reducer';
import { bookingReducer, BookingState } from '@app/flights/listing/booking.reducer';
import { flightLoadsReducer, FlightLoadsState } from '@app/flights/loads/flight-loads.reducer';
import {
  flightStandByListReducer,
  StandByListState,
} from '@app/flights/loads/stand-by/stand-by-list.reducer';
import {
  flightResultsReducer,
  FlightResultsState,
  userSelectFlightReducer,
  UserSelectFlightState,
} from '@app/flights/results/flight-results.reducer';
import {
  flightSearchFormReducer,
  FlightSearchFormState,
} from '@app/flights/search/flight-search-form.reducer';

export const flightFeatureKey = 'flight';

export interface FlightState {
  checkLoads: CheckLoadsState;
  flightDetails: FlightDetailsState;
  flightSearchForm: FlightSearchFormState;
  flightResults: FlightResultsState;
  flightStandByList: StandByListState;
  flightLoads: FlightLoadsState;
  userSelectFlight: UserSelectFlightState;
  flightAvailability: AvailabilityCheckState;
  flightLoadAvailability: AvailabilityCheckState;
  flightPendingCobusAuthorizations: PendingCobusAuthorizationsState;
  booking: BookingState;
  cobusAdmin: CobusAdminState;
}

export const flightReducers: ActionReducerMap<FlightState> = {
  checkLoads: checkLoadsReducer,
  flightDetails: flightDetailsReducer,
  flightSearchForm: flightSearchFormReducer,
  flightResults: flightResultsReducer,
  flightStandByList: flightStandByListReducer,
  flightLoads: flightLoadsReducer,
  userSelectFlight: userSelectFlightReducer,
  flightAvailability: flightAvailabilityReducer,
  flightLoadAvailability: flightLoadAvailabilityReducer,
  flightPendingCobusAuthorizations: flightPendingCobusAuthorizationsReducer,
  booking: bookingReducer,
  cobusAdmin: cobusAdminReducer,
};
