/*
 * Runs the cruises state with its real effects, reducer and selectors against a fake HTTP backend.
 * Each test starts from a state that already holds an answer, and then watches what a further
 * request, a failure or a logout leaves of it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCruiseSearchFilters } from '@app/cruises/store/cruises.selectors';
import { provideCruises } from '@app/cruises/store/provide-cruises';
import { provideTestPage } from '@app/testing/provide-test-page';
import { loadCruiseSearchFilters } from './search-filters.actions';
import { searchFiltersReducer } from './search-filters.reducer';

const offered = { zones: [[1, 0, 'Fjords']] };

describe('what the cruise engine offers', () => {
  let store: Store;

  const state = () => store.selectSignal(selectCruiseSearchFilters)();
  // Dispatches a load and hands back its open request, which the test answers itself. `expectOne`
  // takes the request out of the open ones, so the same pin can be asked for twice in one test.
  const ask = (pin: string) => {
    store.dispatch(loadCruiseSearchFilters({ params: `skin=583&pin=${pin}` }));
    const url = `${environment.cruiseExternalUrls.searchCriteria}?skin=583&pin=${pin}`;
    return TestBed.inject(HttpTestingController).expectOne(url);
  };

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideCruises()] });
    store = TestBed.inject(Store);
    ask('old').flush(offered);
  });

  it('stays when the next request fails, and nothing is kept of the failure', () => {
    const failing = ask('secret');
    expect(state()).toEqual({ error: null, pending: true, response: offered });
    failing.flush('No', { status: 500, statusText: 'No' });
    // An empty answer with status 200 must not wipe the earlier offer either.
    ask('secret').flush(null);
    expect(state()).toEqual({ error: null, pending: false, response: offered });
  });

  it('is what the newest request has brought', () => {
    const late = ask('one');
    ask('two').flush({ days: [] });
    // The second load cancels the first, so a slow old answer can't overwrite the newer one.
    expect(late.cancelled).toBe(true);
    expect(state()?.response).toEqual({ days: [] });
  });

  it('outlives the session, but no request does', () => {
    const late = ask('secret');
    store.dispatch(AuthApiActions.logout());
    // The request is cancelled and `pending` ends, while the response stays.
    expect(late.cancelled).toBe(true);
    expect(state()).toEqual({ error: null, pending: false, response: offered });
  });
});

it('forgets the failure that an older app has stored, and with it the pin', () => {
  const stored = { error: { url: 'https://engine.example/?pin=secret' }, pending: false, response: {} };
  // An action of no known type is enough, since the reducer clears a stored error after whatever
  // action it handles.
  expect(searchFiltersReducer(stored, { type: 'any' }).error).toBeNull();
});
