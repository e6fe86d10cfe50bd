/*
 * Tests the feature flag effects together with the real store, reducer and `HttpClient`; only the
 * HTTP backend is replaced. A test calls `start` first, since that sets `store` and `http`, then
 * dispatches actions, answers the requests by hand and reads the state. Nothing here waits: a
 * request must be open as soon as the action is dispatched or the previous answer is given. After
 * each test `http.verify()` fails if a request is still open.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { apiUrl } from '@app/core/http/api-url';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectFeatureFlagsState } from '@app/core/store/shared/shared.selectors';
import { FeatureFlagsEffects } from './feature-flags.effects';
import { featureFlagsReducer, FeatureFlagsState } from './feature-flags.reducer';

const names = apiUrl`/api/v2/ffs_user_features`;
const linkedAccounts = apiUrl`/api/v2/ffs_user_features/third_party`;
const now = new Date('2027-01-01T12:00:00Z');

describe('FeatureFlagsEffects', () => {
  let store: Store;
  let http: HttpTestingController;
  // A function, so that each call reads the state of that moment.
  const flags = () => store.selectSignal(selectFeatureFlagsState)();

  function start(featureFlags: FeatureFlagsState = { feature: null, loadingFeature: false }) {
    TestBed.configureTestingModule({
      providers: [
        provideStore(
          { shared: combineReducers({ featureFlags: featureFlagsReducer }) },
          { initialState: { shared: { featureFlags } } },
        ),
        provideEffects(FeatureFlagsEffects),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    store = TestBed.inject(Store);
    http = TestBed.inject(HttpTestingController);
  }

  // This fixes `Date.now()` only; `new Date()` without arguments would still give the real time.
  beforeEach(() => vi.spyOn(Date, 'now').mockReturnValue(now.getTime()));
  afterEach(() => {
    http.verify();
    vi.restoreAllMocks();
  });

  // The border is 20 minutes: from 11:40:01 to 12:00:00 it is 19:59 and the names are kept, from
  // 11:40:00 it is 20:00 and they are loaded again. An empty list counts as held, null does not.
  // JSON turns a `Date` into text, so restored state can hold a string where the type says `Date`,
  // hence the casts.
  it.each<[string, Partial<FeatureFlagsState>, boolean]>([
    ['loaded 19:59 ago', { configDate: new Date('2027-01-01T11:40:01Z') }, false],
    ['loaded 20:00 ago', { configDate: new Date('2027-01-01T11:40:00Z') }, true],
    ['an empty list', { feature: [], configDate: now }, false],
    ['a fresh time restored as text', { configDate: '2027-01-01T11:50:00Z' as unknown as Date }, false],
    ['an old time restored as text', { configDate: '2027-01-01T11:30:00Z' as unknown as Date }, true],
    ['no load time', {}, true],
    ['no list', { feature: null, configDate: now }, true],
  ])('asks for the names only when they are missing or old: %s', (_, held, reloads) => {
    // `held` comes last, so a row can override the list; the row with `{}` leaves `configDate`
    // undefined.
    start({ feature: ['mfa'], loadingFeature: false, ...held });
    store.dispatch(FeatureFlagsActions.initFeatureFlags());
    // `match` returns an empty array when nothing was sent, so this line serves both outcomes
    // where `expectOne` would throw. `new_password` is only in the answer, so finding it in the
    // state proves a reload.
    http.match(names).forEach((request) => request.flush(['mfa', 'new_password']));
    expect(flags().feature?.includes('new_password')).toBe(reloads);
  });

  it('lets no older answer replace a newer one', () => {
    start();
    store.dispatch(FeatureFlagsActions.loadFeatureFlags());
    store.dispatch(FeatureFlagsActions.loadFeatureFlags());
    // Both requests are taken out before either is answered. The second dispatch must have
    // cancelled the first, which is why only the newer one is flushed: a cancelled request cannot
    // be.
    const [older, newer] = http.match(names);
    newer.flush(['mfa']);
    expect(older.cancelled).toBe(true);
    expect(flags().feature).toEqual(['mfa']);
  });

  it.each([
    ['POST', FeatureFlagsActions.addFeatureFlags({ feature: 'google_linked' })],
    ['DELETE', FeatureFlagsActions.removeFeatureFlags({ feature: 'google_linked' })],
  ])('repeats a failed change up to 5 times, then reads the names again: %s', (method, change) => {
    start();
    const answer = (status: number) => {
      // `expectOne` throws unless exactly one request matches, so a repeat has to follow each
      // failure and must not overlap with it.
      const request = http.expectOne({ method, url: linkedAccounts });
      expect(request.request.body).toEqual({ feature: 'google_linked' });
      // A status other than 200 needs a `statusText`, or `flush` throws.
      request.flush(null, { status, statusText: 'answered' });
    };

    store.dispatch(change);
    // One first try and 5 repeats make 6 requests. The last one works, and that must lead to
    // reading the names.
    [500, 500, 500, 500, 500, 200].forEach(answer);
    http.expectOne(names).flush(['google_linked']);
    expect(flags().feature).toEqual(['google_linked']);

    store.dispatch(change);
    // The same action starts counting afresh. After the sixth failure no seventh try and no
    // reading of the names may follow, or `http.verify()` would find it open.
    [500, 500, 500, 500, 500, 500].forEach(answer);
    expect(flags().loadingFeature).toBe(false);
  });
});
