/*
 * Keeps the member's feature flags in step with the API. The init action leads to a load unless
 * recent names are already held, and a load ends in its success or failure action. A successful
 * add or removal starts a load too, so the API's own list replaces the one that the reducer
 * changed in advance.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { retry } from 'rxjs';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectFeatureFlagsState } from '@app/core/store/shared/shared.selectors';
import { FeatureFlagService } from './feature-flag.service';

const FRESH_FOR = 20 * 60_000;
const REPEATS = 5;

@Injectable()
export class FeatureFlagsEffects {
  private readonly featureFlagService = inject(FeatureFlagService);
  private readonly held = inject(Store).selectSignal(selectFeatureFlagsState);

  readonly initConfigFlags$ = chainEffect(FeatureFlagsActions.initFeatureFlags, () => {
    const { feature, configDate } = this.held();
    // An empty list counts as held, null does not: after a failed load `configDate` may still be
    // recent, yet the names are loaded again.
    return feature && isFresh(configDate) ? [] : FeatureFlagsActions.loadFeatureFlags();
  });

  readonly loadFeatureFlags$ = requestEffect({
    on: FeatureFlagsActions.loadFeatureFlags,
    call: () => this.featureFlagService.getAvailableFeatureFlags(),
    success: (featureFlags) => FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags }),
    failure: (error) => FeatureFlagsActions.loadFeatureFlagsFailure({ error }),
    latestOnly: true,
  });

  readonly addFeatureFlags$ = requestEffect({
    on: FeatureFlagsActions.addFeatureFlags,
    // Subscribes up to 5 times more after a first error, without a pause, so `failure` gets the
    // error of the sixth try.
    call: ({ feature }) => this.featureFlagService.addFeatureFlagToUser(feature).pipe(retry(REPEATS)),
    success: () => FeatureFlagsActions.loadFeatureFlags(),
    failure: (error) => FeatureFlagsActions.addFeatureFlagsFailure({ error }),
  });

  readonly removeFeatureFlags$ = requestEffect({
    on: FeatureFlagsActions.removeFeatureFlags,
    call: ({ feature }) => this.featureFlagService.deleteUserFeatureFlag(feature).pipe(retry(REPEATS)),
    success: () => FeatureFlagsActions.loadFeatureFlags(),
    failure: (error) => FeatureFlagsActions.removeFeatureFlagsFailure({ error }),
  });
}

/** Restored from storage, the time may still be text. */
function isFresh(loadedAt: Date | string | undefined): boolean {
  // Names loaded 19 minutes ago are fresh, at exactly 20 they are not. Text that is no date gives
  // NaN, which compares as false and leads to a load.
  return !!loadedAt && Date.now() - new Date(loadedAt).getTime() < FRESH_FOR;
}
