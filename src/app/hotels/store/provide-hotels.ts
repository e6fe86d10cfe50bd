import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { CreditsEffects } from '@app/hotels/credits/credits.effects';
import { hotelFeatureKey, hotelReducers } from './hotel.reducer';

/** For each module whose pages show the member's credits: that of the hotels may not have loaded by then. */
export function provideHotels(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(hotelFeatureKey, hotelReducers),
    provideEffects(CreditsEffects),
  ]);
}
