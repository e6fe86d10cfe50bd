import { createSelector } from '@ngrx/store';
import { selectAppConfig, selectFeatureFlags } from '@app/core/store/shared/shared.selectors';

/** Whether the member may give eligible travelers an account of their own. */
export const selectCanInviteTravelers = createSelector(
  selectAppConfig,
  selectFeatureFlags,
  (config, names) =>
    config?.['invite_eligible_travelers'] === '1' && !!names?.includes('invite_eligible_traveler'),
);
