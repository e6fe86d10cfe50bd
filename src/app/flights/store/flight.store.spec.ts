/*
 * Runs the combined flight reducers without a store, by replaying actions and comparing the state
 * that results. This covers how actions build on each other across slices.
 */
import { Action, combineReducers } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { getLoad, getLoadFailure, getLoadSuccess } from '@app/flights/loads/flight-loads.actions';
import {
  loadFlightSearchFormSuccess,
  updateTransportingAirlines,
} from '@app/flights/search/flight-search-form.actions';
import { FormToolKey, SearchFormConfig } from '@app/flights/search/flight-search.model';
import { flightReducers } from './flight.reducer';

const reduce = combineReducers(flightReducers);
/**
 * Reducing undefined with an action that no reducer knows yields the initial state, from which the
 * given actions are applied in order.
 */
const after = (...actions: Action[]) => actions.reduce(reduce, reduce(undefined, { type: 'start' }));

it('the airlines that a search offers take the place of those for tickets, where there are any', () => {
  const airlines = [{ airlineCode: 'NV', airlineName: 'Norvane Air' }];
  const offer = (toolkey: FormToolKey) => {
    const searchFormData = { transportingAirlines: [] } as unknown as SearchFormConfig;
    // The form data must come first, as the airlines are put into a configuration that is already
    // there.
    return after(
      loadFlightSearchFormSuccess({ toolkey, searchFormData }),
      updateTransportingAirlines({ airlines }),
    ).flightSearchForm.searchFormConfig;
  };
  expect(offer('ticketing').ticketing).toEqual({ transportingAirlines: airlines });
  // With only listing loaded, ticketing is null and stays so, and the listing keeps its own empty
  // list.
  expect(offer('listing')).toMatchObject({ ticketing: null, listing: { transportingAirlines: [] } });
});

it('an old error stays beside a new load, and an old load beside a new error', () => {
  const load = { id: 'A', value: '12/150', description: '' };
  const error: FailedResponse = { status: 500, error: { error_code: 'Failed' } };
  // A fails and then succeeds, so it ends up with both an error and a load and is no longer
  // pending. B never gets an answer and stays pending.
  const actions = [
    getLoad({ toolKey: 'listing', loadKey: 'A', params: {} }),
    getLoad({ toolKey: 'listing', loadKey: 'B', params: {} }),
    getLoadFailure({ id: 'A', error }),
    getLoadSuccess({ id: 'A', load }),
  ];
  expect(after(...actions).flightLoads).toEqual({
    loads: { A: load },
    pending: { A: false, B: true },
    errors: { A: error },
  });
});
