import { ActionReducerMap } from '@ngrx/store';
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
  flightDetails: FlightDetailsState;
  flightSearchForm: FlightSearchFormState;
  flightResults: FlightResultsState;
  flightStandByList: StandByListState;
  flightLoads: FlightLoadsState;
  userSelectFlight: UserSelectFlightState;
  flightAvailability: AvailabilityCheckState;
  flightLoadAvailability: AvailabilityCheckState;
  booking: BookingState;
}

export const flightReducers: ActionReducerMap<FlightState> = {
  flightDetails: flightDetailsReducer,
  flightSearchForm: flightSearchFormReducer,
  flightResults: flightResultsReducer,
  flightStandByList: flightStandByListReducer,
  flightLoads: flightLoadsReducer,
  userSelectFlight: userSelectFlightReducer,
  flightAvailability: flightAvailabilityReducer,
  flightLoadAvailability: flightLoadAvailabilityReducer,
  booking: bookingReducer,
};
