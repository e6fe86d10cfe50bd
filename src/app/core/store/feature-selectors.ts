import { createSelector } from '@ngrx/store';

/**
 * Makes the selectors of a feature: `all` gives its whole state, `slice('airlines')` one slice,
 * `field('airlines', 'pending')` one field of it. While the feature or the slice is absent, they yield nothing rather
 * than fail.
 */
export function featureSelectors<State extends object>(feature: string) {
  // Not the library's own: that would warn of each feature that is yet to come.
  const all = (state: object) => (state as Record<string, State>)[feature];

  const slice = <Slice extends keyof State>(name: Slice) =>
    createSelector(all, (state) => state && state[name]);
  const field = <Slice extends keyof State, Field extends keyof State[Slice]>(name: Slice, key: Field) =>
    createSelector(slice(name), (held) => held && held[key]);

  return { all, slice, field };
}
