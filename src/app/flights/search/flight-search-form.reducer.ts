import { createReducer, on } from '@ngrx/store';
import { ApiError } from '@app/core/http/failed-response';
import {
  AirlinesByReasonForTravel,
  AnyFormConfig,
  FormToolKey,
  SearchFlights,
  SearchFormConfigs,
  TicketingFormConfig,
  ToolKey,
} from './flight-search.model';
import * as FlightSearchFormActions from './flight-search-form.actions';

type HeldConfigs = {
  [Tool in FormToolKey]:
    (Tool extends 'ticketing' ? Partial<TicketingFormConfig> : SearchFormConfigs[Tool]) | null;
};

export interface FlightSearchFormState {
  error: ApiError | null;
  pending: Record<FormToolKey, boolean>;
  searchFlights: SearchFlights;
  /**
   * That of ticketing also holds the welcome message and the transporting airlines of whichever tool was loaded: the
   * screens of all tools read them there.
   */
  searchFormConfig: HeldConfigs;
  airlines: AirlinesByReasonForTravel | null;
}

const idle = { ticketing: false, listing: false, cobus: false, check_loads: false };
const noConfigs = { listing: null, ticketing: null, cobus: null, check_loads: null };

const initialState: FlightSearchFormState = {
  error: null,
  pending: idle,
  searchFlights: {
    toolKey: null,
    searchParams: {
      legs: null,
      minimum_connection_time: null,
      passengers: null,
      reason_for_travel: null,
      transporting_airline: null,
      type_of_trip: null,
    },
  },
  searchFormConfig: noConfigs,
  airlines: null,
};

export const flightSearchFormReducer = createReducer(
  initialState,
  on(FlightSearchFormActions.loadFlightSearchForm, (state, { toolkey }) => ({
    ...state,
    pending: { ...idle, ...(toolkey in idle && { [toolkey]: true }) },
    error: null,
  })),
  on(FlightSearchFormActions.loadFlightSearchFormSuccess, (state, { toolkey, searchFormData }) => ({
    ...state,
    pending: idle,
    error: null,
    searchFormConfig: withFormData(state.searchFormConfig, toolkey, searchFormData),
  })),
  on(FlightSearchFormActions.loadFlightSearchFormFailure, (state, { error }) => ({
    ...state,
    pending: idle,
    error,
  })),
  on(FlightSearchFormActions.LoadFlightsSearchFormRedirect, (state) => ({
    ...state,
    pending: idle,
    error: null,
    searchFormConfig: noConfigs,
  })),
  on(FlightSearchFormActions.clearFlightSearchForm, () => initialState),

  on(FlightSearchFormActions.updateSearchFlights, (state, { searchParams }) => ({
    ...state,
    error: null,
    searchFlights: searchParams,
  })),
  on(FlightSearchFormActions.updateFlightLegs, (state, { legs }) => ({
    ...state,
    error: null,
    searchFlights: {
      ...state.searchFlights,
      searchParams: { ...state.searchFlights.searchParams, legs },
    },
  })),
  on(FlightSearchFormActions.updateTransportingAirlines, (state, { airlines }) =>
    withTicketing(state, { transportingAirlines: airlines }),
  ),
  on(FlightSearchFormActions.readWelcomeMessage, (state) => withTicketing(state, { welcomeMessage: '' })),

  on(FlightSearchFormActions.loadAirlinesByReasonForTravel, (state) => ({ ...state, error: null })),
  on(FlightSearchFormActions.loadAirlinesByReasonForTravelSuccess, (state, { airlines }) => ({
    ...state,
    airlines,
  })),
  on(FlightSearchFormActions.loadAirlinesByReasonForTravelFailure, (state, { error }) => ({
    ...state,
    error,
  })),
);

/** A message that was read stays so while the same tool is loaded again. */
function withFormData(held: HeldConfigs, toolkey: ToolKey, formData: AnyFormConfig): HeldConfigs {
  const isTicketing = toolkey === 'ticketing';
  const { welcomeMessage } = (isTicketing && held.ticketing) || formData;
  return {
    ...held,
    ...(toolkey in held && !isTicketing && { [toolkey]: formData }),
    ticketing: { ...(isTicketing ? (formData as TicketingFormConfig) : held.ticketing), welcomeMessage },
  };
}

function withTicketing(
  state: FlightSearchFormState,
  change: Partial<TicketingFormConfig>,
): FlightSearchFormState {
  const { searchFormConfig } = state;
  return {
    ...state,
    searchFormConfig: { ...searchFormConfig, ticketing: { ...searchFormConfig.ticketing, ...change } },
  };
}
