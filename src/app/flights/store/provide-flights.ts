import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideState } from '@ngrx/store';
import { flightFeatureKey, flightReducers } from './flight.reducer';

/** For each module whose pages show or book flights: that of the flights may not have loaded by then. */
export function provideFlights(): EnvironmentProviders {
  return makeEnvironmentProviders([provideState(flightFeatureKey, flightReducers)]);
}
