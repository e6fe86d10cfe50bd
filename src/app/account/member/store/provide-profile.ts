import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { ProfileEffects } from './profile.effects';
import { profileFeatureKey, profileReducers } from './profile.reducer';

/** For the root: logging in, the account's pages, its guards and the home tab need the profile before its own tab is loaded. */
export function provideProfile(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(profileFeatureKey, profileReducers),
    provideEffects(ProfileEffects),
  ]);
}
