/*
 * Names the events by which a tool's form data are asked for, arrive, fail or are dropped. The
 * toolkey of the load goes on to the success action, where it picks the slot in the state that the
 * data fill.
 */
import { Params } from '@angular/router';
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AnyFormConfig, FormToolKey, TransportingAirline } from './flight-search.model';

export const loadFlightSearchForm = createAction(
  '[Flight SearchForm] Load Flight Search Form',
  props<{ toolkey: FormToolKey; params?: Params }>(),
);
export const loadFlightSearchFormSuccess = createAction(
  '[Flight SearchForm] Load Flight Search Form Success',
  props<{ searchFormData: AnyFormConfig; toolkey: FormToolKey }>(),
);
export const loadFlightSearchFormFailure = createAction(
  '[Flight SearchForm] Load Flight Search Form Failure',
  props<FailedResponse>(),
);
export const clearFlightSearchForm = createAction('[Flight SearchForm] Clear Flight Search Form');
/** The API wants the member to go elsewhere first. */
export const LoadFlightsSearchFormRedirect = createAction(
  '[Flight SearchForm] Load Flight Search Form Redirect',
  props<{ url: string }>(),
);

/**
 * Concerns the form data of ticketing alone: the reducer leaves the other tools as they are, and
 * does nothing while ticketing has none.
 */
export const updateTransportingAirlines = createAction(
  '[Flights] Update Transporting Airlines',
  props<{ airlines: TransportingAirline[] }>(),
);
