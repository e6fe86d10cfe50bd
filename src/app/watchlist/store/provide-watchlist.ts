import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { FlightWatchlistEffects } from './flight-watchlist.effects';
import { HotelWatchlistEffects } from './hotel-watchlist.effects';
import { watchlistFeatureKey, watchlistReducers } from './watchlist.reducer';

/** For each module whose pages add to the watchlist: its own may not have loaded by then. */
export function provideWatchlist(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(watchlistFeatureKey, watchlistReducers),
    provideEffects(HotelWatchlistEffects, FlightWatchlistEffects),
  ]);
}
