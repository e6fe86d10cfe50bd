import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  combineLatest,
  concat,
  filter,
  first,
  ignoreElements,
  map,
  merge,
  Observable,
  of,
  switchMap,
  take,
  tap,
  timeout,
} from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectFeatureFlagsState } from '@app/core/store/shared/shared.selectors';

const { loadFeatureFlags, loadFeatureFlagsFailure, loadFeatureFlagsSuccess } = FeatureFlagsActions;
const PATIENCE = 5000;

/** For whoever has to wait for the member's feature names, such as guards. It listens from the app's start. */
@Injectable({ providedIn: 'root' })
export class FeatureNames {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  /** The names held at a login are those of the session before it, until the load that follows has ended. */
  private readonly outdated$ = new BehaviorSubject(false);

  private readonly state$ = combineLatest({
    loggedIn: this.store.select(selectIsLoggedIn),
    flags: this.store.select(selectFeatureFlagsState),
    outdated: this.outdated$,
  }).pipe(
    map(({ loggedIn, flags: { feature, loadingFeature }, outdated }) => ({
      names: loggedIn ? feature : [],
      loading: loggedIn && (outdated || (!feature && loadingFeature)),
    })),
  );

  constructor() {
    this.actions$
      .pipe(
        ofType(AuthApiActions.loginSuccess),
        switchMap(() =>
          concat(
            of(true),
            this.actions$.pipe(ofType(loadFeatureFlags), take(1), ignoreElements()),
            this.actions$.pipe(
              ofType(loadFeatureFlagsSuccess, loadFeatureFlagsFailure),
              take(1),
              map(() => false),
            ),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(this.outdated$);
  }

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
