import { createFeatureSelector, createSelector } from '@ngrx/store';

/**
 * Makes the selectors of a feature: `slice('airlines')` gives one slice, `field('airlines', 'pending')` one field
 * of it. While the feature or the slice is absent, they yield nothing rather than fail.
 */
export function featureSelectors<State extends object>(feature: string) {
  const selectFeature = createFeatureSelector<State>(feature);

  const slice = <Slice extends keyof State>(name: Slice) =>
    createSelector(selectFeature, (state) => state && state[name]);
  const field = <Slice extends keyof State, Field extends keyof State[Slice]>(name: Slice, key: Field) =>
    createSelector(slice(name), (held) => held && held[key]);

  return { slice, field };
}
