/*
 * Tests how `FeatureNames` answers those who wait, against a real store with the auth and feature
 * flag reducers. No effects are registered, so a load stays open until a test dispatches its
 * answer or failure itself. Each test brings the store into a state, subscribes through `ask`, and
 * compares the answers in `known` and the number of load actions in `loads`.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { featureFlagsReducer } from './feature-flags.reducer';
import { FeatureNames } from './feature-names';

const { loadFeatureFlags, loadFeatureFlagsSuccess, loadFeatureFlagsFailure } = FeatureFlagsActions;
const login = (id = 1) => AuthApiActions.loginSuccess({ user: { member: { id }, account: {} } as User });
const answered = (...featureFlags: string[]) => loadFeatureFlagsSuccess({ featureFlags });
const failed = loadFeatureFlagsFailure({ error: { status: 500, error: null } });

describe('FeatureNames', () => {
  let store: Store;
  let loads: number;
  let known: string[][];

  // RxJS runs the timer behind `timeout` on `setInterval`, so faking that pair is enough to move
  // the 5 seconds by hand.
  beforeEach(() => {
    // The store freezes what it holds, and a faked `Date` does not bear that.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          {
            auth: combineReducers(authReducers),
            shared: combineReducers({ featureFlags: featureFlagsReducer }),
          },
          { metaReducers: [logoutMetaReducer] },
        ),
        provideEffects(),
      ],
    });
    store = TestBed.inject(Store);
    loads = 0;
    known = [];
    // Counts load actions from the tests as well as those that `known$` dispatches; `+` turns the
    // comparison into 1 or 0.
    TestBed.inject(ScannedActionsSubject).subscribe(
      ({ type }) => (loads += +(type === loadFeatureFlags.type)),
    );
  });

  const ask = () =>
    TestBed.inject(FeatureNames)
      .known$()
      .subscribe((names) => known.push(names));

  const loggedIn = (...names: string[]) =>
    [login(), loadFeatureFlags(), answered(...names)].forEach((action) => store.dispatch(action));

  // The one load counted is that of `loggedIn`; neither `ask` adds another.
  it('answers at once with what is held, and without a session', () => {
    ask();
    expect(known).toEqual([[]]);
    loggedIn('mfa');
    ask();
    expect(known).toEqual([[], ['mfa']]);
    expect(loads).toBe(1);
  });

  // The first `ask` starts load number 2, and the second finds it running and just waits. Both get
  // the same answer.
  it('loads the names when an earlier load has failed, once for all who wait', () => {
    [login(), loadFeatureFlags(), failed].forEach((action) => store.dispatch(action));
    ask();
    ask();
    expect([loads, known]).toEqual([2, []]);
    store.dispatch(answered('mfa'));
    expect(known).toEqual([['mfa'], ['mfa']]);
  });

  // The failure is dispatched while the load action is still being handled, so it is through
  // before `ask` returns. The answer must not be missed then.
  it('waits for nothing without a network', () => {
    [login(), loadFeatureFlags(), failed].forEach((action) => store.dispatch(action));
    TestBed.inject(ScannedActionsSubject).subscribe(
      ({ type }) => type === loadFeatureFlags.type && store.dispatch(failed),
    );
    ask();
    expect(known).toEqual([[]]);
  });

  // The second login has to empty the held names, otherwise `ask` would answer at once with
  // "call_center". Load 1 belongs to `loggedIn`, load 2 to `ask`.
  it('does not take the names of the session before a login', () => {
    loggedIn('call_center');
    store.dispatch(login(2));
    ask();
    expect(known).toEqual([]);
    store.dispatch(answered('mfa'));
    expect([loads, known]).toEqual([2, [['mfa']]]);
  });

  it.each([
    ['a failed load', () => store.dispatch(failed)],
    ['a logout', () => store.dispatch(AuthApiActions.logoutSuccess())],
    ['5 seconds', () => vi.advanceTimersByTime(5000)],
  ])('counts %s as no features', (_, happens) => {
    store.dispatch(login());
    store.dispatch(loadFeatureFlags());
    ask();
    // One millisecond short of the limit nobody has an answer yet, so the empty list below comes
    // from the event under test.
    vi.advanceTimersByTime(4999);
    expect(known).toEqual([]);
    happens();
    expect(known).toEqual([[]]);
  });
});
