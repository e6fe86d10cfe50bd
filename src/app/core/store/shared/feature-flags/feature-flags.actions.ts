import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

/** Loads the member's feature names only when none are held or they are old. */
export const initFeatureFlags = createAction('[Feature Flags] Init Feature Flags');
export const loadFeatureFlags = createAction('[Feature Flags] Load Feature Flags');
export const loadFeatureFlagsSuccess = createAction(
  '[Feature Flags] Load Feature Flags Success',
  props<{ featureFlags: string[] }>(),
);
export const loadFeatureFlagsFailure = createAction(
  '[Feature Flags] Load Feature Flags Failure',
  props<{ error: FailedResponse }>(),
);

// A success is answered by loading the names again.
export const addFeatureFlags = createAction('[Feature Flags] Add Feature Flag', props<{ feature: string }>());
export const addFeatureFlagsFailure = createAction(
  '[Feature Flags] Add Feature Flag Failure',
  props<{ error: FailedResponse }>(),
);
export const removeFeatureFlags = createAction(
  '[Feature Flags] Remove Feature Flag',
  props<{ feature: string }>(),
);
export const removeFeatureFlagsFailure = createAction(
  '[Feature Flags] Remove Feature Flag Failure',
  props<{ error: FailedResponse }>(),
);
