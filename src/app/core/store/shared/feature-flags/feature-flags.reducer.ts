import { createReducer, on } from '@ngrx/store';
import * as FeatureFlagsActions from './feature-flags.actions';

export interface FeatureFlagsState {
  /** The member's feature names; null while they load and after a failed load. */
  feature: string[] | null;
  /** As they were loaded last, and changed since; still there while they load anew. */
  lastFeature?: string[];
  loadingFeature: boolean;
  /** When the names were loaded. */
  configDate?: Date;
}

const initialState: FeatureFlagsState = { feature: null, loadingFeature: false };

export const featureFlagsReducer = createReducer(
  initialState,
  on(FeatureFlagsActions.loadFeatureFlags, (state) => ({ ...state, feature: null, loadingFeature: true })),
  on(FeatureFlagsActions.loadFeatureFlagsSuccess, (_, { featureFlags }) => ({
    feature: featureFlags,
    lastFeature: featureFlags,
    loadingFeature: false,
    configDate: new Date(),
  })),
  on(FeatureFlagsActions.addFeatureFlags, (state, { feature }) => ({
    ...state,
    lastFeature: state.lastFeature?.concat(feature),
    loadingFeature: true,
  })),
  on(FeatureFlagsActions.removeFeatureFlags, (state, { feature }) => ({
    ...state,
    lastFeature: state.lastFeature?.filter((name) => name !== feature),
    loadingFeature: true,
  })),
  on(
    FeatureFlagsActions.loadFeatureFlagsFailure,
    FeatureFlagsActions.addFeatureFlagsFailure,
    FeatureFlagsActions.removeFeatureFlagsFailure,
    (state) => ({ ...state, loadingFeature: false }),
  ),
);
