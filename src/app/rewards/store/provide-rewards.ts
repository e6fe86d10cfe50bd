import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { CreditsEffects } from '@app/rewards/credits/credits.effects';
import { LoyaltyEffects } from '@app/rewards/levels/loyalty.effects';
import { rewardsFeatureKey, rewardsReducers } from './rewards.reducer';

/** For each module whose pages show the member's credits or level. */
export function provideRewards(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideState(rewardsFeatureKey, rewardsReducers),
    provideEffects(CreditsEffects, LoyaltyEffects),
  ]);
}
