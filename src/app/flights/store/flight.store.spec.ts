import { Action, combineReducers } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import { Leg, SearchFormConfig, ToolKey } from '@app/flights/search/flight-search.model';
import { FlightActions } from './flight.actions';
import { flightReducers } from './flight.reducer';
import * as selectors from './flight.selectors';

const {
  FlightAvailabilityActions,
  FlightLoadAvailabilityActions,
  FlightLoadsActions,
  FlightResultsActions,
  FlightSearchFormActions,
} = FlightActions;

const reduce = combineReducers(flightReducers);
const after = (...actions: Action[]) => ({
  flight: actions.reduce(reduce, reduce(undefined, { type: 'start' })),
});
const error: FailedResponse = { status: 500, error: { error_code: 'Failed' } };

const loaded = (toolkey: ToolKey, welcomeMessage: string) =>
  FlightSearchFormActions.loadFlightSearchFormSuccess({
    toolkey,
    searchFormData: {
      defaultReasonForTravel: '',
      welcomeMessage,
      transportingAirlines: [],
    } as SearchFormConfig,
  });

describe('the form data of the flight tools', () => {
  it('wait for one tool at a time, and for none that has no data of its own', () => {
    const pending = (toolkey: ToolKey) =>
      after(
        FlightSearchFormActions.loadFlightSearchForm({ toolkey: 'ticketing' }),
        FlightSearchFormActions.loadFlightSearchForm({ toolkey }),
      ).flight.flightSearchForm.pending;
    expect(pending('listing')).toEqual({ ticketing: false, listing: true, cobus: false, check_loads: false });
    expect(Object.values(pending('cobus_admin'))).not.toContain(true);
  });

  it('of every tool lend ticketing their welcome message', () => {
    const listing = after(loaded('listing', 'Hello'));
    expect(selectors.selectListingSearchFormConfig(listing)?.transportingAirlines).toEqual([]);
    expect(selectors.selectTicketingSearchFormConfig(listing)).toEqual({ welcomeMessage: 'Hello' });
    expect(selectors.selectTicketingPassengers(listing)).toBeUndefined();
    expect(selectors.selectEmployeeCarrierCode(listing)).toBeUndefined();
  });

  it('keep a message read until they are cleared', () => {
    const message = (...actions: Action[]) => selectors.selectWelcomeMessage(after(...actions));
    const { readWelcomeMessage, clearFlightSearchForm } = FlightSearchFormActions;
    expect(message()).toBe('');
    expect(message(loaded('ticketing', 'Hello'), readWelcomeMessage(), loaded('ticketing', 'Hello'))).toBe(
      '',
    );
    expect(message(readWelcomeMessage(), clearFlightSearchForm(), loaded('ticketing', 'Hello'))).toBe(
      'Hello',
    );
  });

  it('go when the API sends the member elsewhere, but not the search', () => {
    const legs = [{ departure_location: 'LIS' }] as Leg[];
    const state = after(
      FlightSearchFormActions.updateFlightLegs({ legs }),
      loaded('cobus', ''),
      FlightSearchFormActions.LoadFlightsSearchFormRedirect({ url: '/elsewhere' }),
    );
    expect(selectors.selectCobusSearchFormConfig(state)).toBeNull();
    expect(selectors.selectSearchLegs(state)).toBe(legs);
    expect(selectors.selectSearchFlightsToolKey(state)).toBeNull();
  });
});

describe('the flights of a search', () => {
  const searches = { search: { segments: { 1: {} } } } as unknown as FlightSelectionsPage;

  it('are what a search waits for', () => {
    const { search, searchSuccess, getFlights, getFlightSuccess } = FlightResultsActions;
    const actions = [
      search({ toolKey: 'ticketing', params: {} }),
      searchSuccess({ toolKey: 'ticketing', search_id: 'A1' }),
      getFlights({ toolKey: 'ticketing', search_id: 'A1', segmentId: '1' }),
      getFlightSuccess({ searches }),
    ];
    const states = actions.map((_action, index) => after(...actions.slice(0, index + 1)));
    expect(states.map(selectors.selectFlightResultsPending)).toEqual([true, true, true, false]);
    expect(selectors.selectSearchSegments(states[3])).toBe(searches.search.segments);
  });

  it('leave an empty list behind, and the search its id', () => {
    const state = after(
      FlightResultsActions.getFlights({ toolKey: 'ticketing', search_id: 'A1', segmentId: '2' }),
      FlightResultsActions.getFlightSuccess({ searches }),
      FlightResultsActions.clearFlights(),
    );
    expect(selectors.selectSearches(state)).toEqual([]);
    expect(selectors.selectSearch(state)).toBeUndefined();
    expect(selectors.selectSearchSegments(state)).toBeNull();
    expect([selectors.selectSearchId(state), selectors.selectSegmentId(state)]).toEqual(['A1', '2']);
  });
});

it('an old error stays beside a new load, and an old load beside a new error', () => {
  const load = { id: 'A', value: '12/150', description: '' };
  const { getLoad, getLoadFailure, getLoadSuccess } = FlightLoadsActions;
  const actions = [
    getLoad({ toolKey: 'listing', loadKey: 'A', params: {} }),
    getLoad({ toolKey: 'listing', loadKey: 'B', params: {} }),
    getLoadFailure({ id: 'A', error }),
    getLoadSuccess({ id: 'A', load }),
  ];
  expect(after(...actions).flight.flightLoads).toEqual({
    loads: { A: load },
    pending: { A: false, B: true },
    errors: { A: error },
  });
});

it('of the two checks of a flight, only that of the load keeps an old answer beside a new error', () => {
  const data = { isAvailable: true };
  const state = after(
    FlightAvailabilityActions.checkAvailabilitySuccess({ data }),
    FlightAvailabilityActions.checkAvailabilityFailure({ error }),
    FlightLoadAvailabilityActions.checkFlightLoadAvailabilitySuccess({ data }),
    FlightLoadAvailabilityActions.checkFlightLoadAvailabilityFailure({ error }),
    FlightLoadAvailabilityActions.checkFlightLoadAvailabilitySuccess({ data }),
  );
  expect(selectors.selectFlightAvailability(state)).toEqual({ data: null, error, pending: false });
  expect(selectors.selectFlightLoadAvailability(state)).toEqual({ data, error, pending: false });
});
