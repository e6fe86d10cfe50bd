import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { filter, first, ignoreElements, map, merge, Observable, of, take, tap, timeout } from 'rxjs';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { selectFeatureFlagsState } from '@app/core/store/shared/shared.selectors';
import { loadFeatureFlags } from './feature-flags.actions';

const PATIENCE = 5000;

const selectNames = createSelector(
  selectIsLoggedIn,
  selectFeatureFlagsState,
  (loggedIn, { feature, loadingFeature }) => ({
    names: loggedIn ? feature : [],
    loading: loggedIn && !feature && loadingFeature,
  }),
);

/** For whoever has to wait for the member's feature names, such as guards. */
@Injectable({ providedIn: 'root' })
export class FeatureNames {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectNames);

  /**
   * Answers once, with the names as soon as they are known; it loads them when nobody has. A failed or slow
   * load counts as no features, so that no page waits for them for ever.
   */
  known$(): Observable<string[]> {
    const answer$ = this.state$.pipe(
      // Names that are missing now can still be loaded; if they are missing after that, there are none.
      first(({ names, loading }, index) => !loading && (!!names || index > 0)),
      map(({ names }) => names ?? []),
    );
    const load$ = this.state$.pipe(
      take(1),
      filter(({ names, loading }) => !loading && !names),
      tap(() => this.store.dispatch(loadFeatureFlags())),
      ignoreElements(),
    );
    // In this order: without a network the load has failed before `dispatch` returns.
    return merge(answer$, load$).pipe(timeout({ first: PATIENCE, with: () => of([]) }));
  }
}
