/*
 * Registers the cruises state together with its effects, since a load without the effects would
 * set `pending` and never get an answer.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { CruisesEffects } from '@app/cruises/search/cruises.effects';
import { cruisesFeatureKey, cruisesReducers } from './cruises.reducer';

export function provideCruises(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(cruisesFeatureKey, cruisesReducers),
    provideEffects(CruisesEffects),
  ]);
}
