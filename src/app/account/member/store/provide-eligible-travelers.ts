import { provideEffects } from '@ngrx/effects';
import { EligibleTravelersEffects } from './eligible-traveler.effects';

/** For each module whose pages show those who travel on the member's benefits. */
export const provideEligibleTravelers = () => provideEffects(EligibleTravelersEffects);
