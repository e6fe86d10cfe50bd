/*
 * Keeps the last loaded form data of the four tools side by side, so that loading one leaves the
 * others alone. A redirect or a clear empties all four slots at once, whichever tool it was about.
 */
import { createReducer, on } from '@ngrx/store';
import { FormToolKey, SearchFormConfigs } from './flight-search.model';
import * as FlightSearchFormActions from './flight-search-form.actions';

/** What the search pages hand on to the results and the checkout. */
export interface FlightSearchFormState {
  /**
   * null until the tool's form data have arrived; the mapped type gives each slot the config type
   * of its own tool.
   */
  searchFormConfig: { [Tool in FormToolKey]: SearchFormConfigs[Tool] | null };
}

const initialState: FlightSearchFormState = {
  searchFormConfig: { listing: null, ticketing: null, cobus: null, check_loads: null },
};

export const flightSearchFormReducer = createReducer<FlightSearchFormState>(
  initialState,
  on(
    FlightSearchFormActions.loadFlightSearchFormSuccess,
    ({ searchFormConfig }, { toolkey, searchFormData }) => ({
      searchFormConfig: { ...searchFormConfig, [toolkey]: searchFormData },
    }),
  ),
  on(
    FlightSearchFormActions.LoadFlightsSearchFormRedirect,
    FlightSearchFormActions.clearFlightSearchForm,
    () => initialState,
  ),
  on(FlightSearchFormActions.updateTransportingAirlines, (state, { airlines }) => {
    const { ticketing } = state.searchFormConfig;
    // The same object goes back, so selectors see no change.
    if (!ticketing) return state;
    return {
      searchFormConfig: {
        ...state.searchFormConfig,
        ticketing: { ...ticketing, transportingAirlines: airlines },
      },
    };
  }),
);
