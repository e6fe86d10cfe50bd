/*
 * Keeps one flag that starts on; toggling inverts it, while resetting turns it on and removing
 * turns it off, whatever it was before.
 */
import { createReducer, on } from '@ngrx/store';
import { RemoveCredits, ResetCredits, ToggleCredits } from './stealth-credits.actions';

export interface StealthCreditsState {
  /** Whether prices are shown with the member's credits taken off. */
  applyCredits: boolean;
}

export const stealthCreditsReducer = createReducer<StealthCreditsState>(
  { applyCredits: true },
  on(ToggleCredits, ({ applyCredits }) => ({ applyCredits: !applyCredits })),
  on(ResetCredits, () => ({ applyCredits: true })),
  on(RemoveCredits, () => ({ applyCredits: false })),
);
