import { EnvironmentProviders } from '@angular/core';
import { provideState } from '@ngrx/store';
import { hotelFeatureKey, hotelReducers } from './hotel.reducer';

/** For each module whose pages read it: that of the hotels may not have loaded by then. */
export function provideHotels(): EnvironmentProviders {
  return provideState(hotelFeatureKey, hotelReducers);
}
