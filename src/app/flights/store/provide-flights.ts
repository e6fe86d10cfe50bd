/*
 * Bundles the state and the effects that flight pages depend on, so that a module gets them with
 * one call. The flight slices and the new flights are two features with separate keys.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { FlightCheckoutEffects } from '@app/flights/booking/flight-checkout.effects';
import { newFlightsKey, newFlightsReducer } from '@app/flights/booking/new-flights.reducer';
import { FlightLoadsEffects } from '@app/flights/loads/flight-loads.effects';
import { FlightResultsEffects } from '@app/flights/results/flight-results.effects';
import { FlightSearchFormEffects } from '@app/flights/search/form-data/flight-search-form.effects';
import { flightFeatureKey, flightReducers } from './flight.reducer';

/** For each module whose pages show or book flights: that of the flights may not have loaded by then. */
export function provideFlights(): EnvironmentProviders {
  // The wrapped type is accepted only where an environment injector is set up, such as in routes
  // or at the start of the application, and not in a component's providers.
  return makeEnvironmentProviders([
    provideState(flightFeatureKey, flightReducers),
    provideState(newFlightsKey, newFlightsReducer),
    provideEffects(FlightSearchFormEffects, FlightCheckoutEffects, FlightLoadsEffects, FlightResultsEffects),
  ]);
}
