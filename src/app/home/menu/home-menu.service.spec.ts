/*
 * Checks which entries the home menu offers to whom, and when they may change. An NgRx store with
 * the auth and shared reducers holds the member and the features, while the app config and the
 * remote config are faked. A test first sets the answers and dispatches the login, then calls
 * openPage(), which creates a menu and lets it follow a page. The rows and the shortcuts are read
 * separately, as they don't change by the same rules.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { NEVER, Observable, of } from 'rxjs';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { ConfigService } from '@app/core/store/shared/app-config/config.service';
import { AppConfigActions, FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { HomeMenuService } from './home-menu.service';

const allOn: AppConfig = { check_loads_enabled: '1', flight_loads_marketplace: '1' };
const employee: User = {
  member: { id: 1, member_id: 11 },
  account: { employmentType: 'A' },
  tools: ['listing', 'check_loads'],
};
/**
 * Without tools, a friend gets the single entry for all hotels in place of flights and hotels.
 */
const friend: User = { member: { id: 2, member_id: 12 }, account: { airlineCode: '100' }, tools: [] };
const invited: User = { ...friend, tools: ['ticketing_invited'] };
const flex = ['flight_loads_marketplace'];
/**
 * The rows of an employee with everything on. Tests cut the last row off with slice(0, 2) or
 * replace it.
 */
const complete = [
  ['flights', 'hotels'],
  ['cars', 'cruise'],
  ['checkLoads', 'flex'],
];

describe('HomeMenuService', () => {
  let store: Store;
  const config = vi.fn<() => Observable<AppConfig>>();
  // What the remote config holds at the start, and what fetching brings. The fake reads it when
  // called, so a test may replace it before opening the page.
  let remote: { before?: unknown; fetched?: unknown };

  beforeEach(() => {
    // The mock is created once for all tests, so an answer set by one has to be cleared for the
    // next.
    config.mockReset().mockReturnValue(of(allOn));
    remote = {};
    // A signal, so that whatever is computed from json() is computed again once the fetch is
    // through.
    const choice = signal<unknown>(undefined);
    TestBed.configureTestingModule({
      providers: [
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        { provide: ConfigService, useValue: { appConfigFlags: config } },
        {
          provide: RemoteConfigService,
          useValue: {
            // A fetch that brings undefined leaves the held value in force, while a fetched false
            // replaces it.
            json: () => choice() ?? remote.before,
            // The value is set in a later microtask, which lets a test see the menu before the
            // fetch has ended.
            fetchAndActivate: () => Promise.resolve().then(() => choice.set(remote.fetched)),
          },
        },
      ],
    });
    store = TestBed.inject(Store);
  });

  const logIn = (user: User) => store.dispatch(AuthApiActions.loginSuccess({ user }));
  const haveFeatures = (...featureFlags: string[]) =>
    store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags }));

  /** A page with its menu, as it is shown again and again. */
  function openPage() {
    // Created by hand, not injected, so that each page has a menu of its own while the store stays
    // the same. The injection context is needed for whatever it injects.
    const menu = TestBed.runInInjectionContext(() => new HomeMenuService());
    const isShown = signal(true);
    TestBed.runInInjectionContext(() => menu.followWhile(isShown));
    TestBed.tick();
    const names = () => {
      TestBed.tick();
      return menu.rows().map((row) => row.map(({ name }) => name));
    };
    // The tick in between matters: without it the signal would be back at true before any effect
    // ran, and the page would not count as hidden.
    const showAgain = () => {
      isShown.set(false);
      TestBed.tick();
      isShown.set(true);
      TestBed.tick();
    };
    const shortcuts = () => menu.shortcuts().map(({ name }) => name);
    return { names, shortcuts, showAgain };
  }

  // In order: the member, their data, the app config, the features and the rows expected. The
  // partner lacks flex although the feature is on, and with an empty config the last row is gone
  // altogether.
  it.each<[string, User, AppConfig, string[], string[][]]>([
    ['an employee', employee, allOn, flex, complete],
    ['an employee without the feature', employee, allOn, [], [...complete.slice(0, 2), ['checkLoads']]],
    ['a partner', { ...employee, is_partner: true }, allOn, flex, [...complete.slice(0, 2), ['checkLoads']]],
    ['an employee with all switched off', employee, {}, flex, complete.slice(0, 2)],
    ['a friend', friend, allOn, [], [['hotelsAllInclusive'], ['cars', 'cruise']]],
  ])('shows %s what they may use', (_, user, answer, features, expected) => {
    config.mockReturnValue(of(answer));
    logIn(user);
    haveFeatures(...features);
    const { names, shortcuts } = openPage();
    expect(names()).toEqual(expected);
    // The shortcuts have hotels for everyone here, and no combined entry: for the friend that
    // makes hotels, cars and cruise. Sets leave the order out of it.
    const bar = expected.flat().filter((name) => name !== 'hotelsAllInclusive');
    expect(new Set(shortcuts())).toEqual(new Set(['hotels', ...bar]));
  });

  it('keeps each row as it was first built, and adds those that were missing', () => {
    logIn(friend);
    haveFeatures();
    const { names, shortcuts, showAgain } = openPage();
    const tools = { listing: true, check_loads: true };
    store.dispatch(AuthApiActions.loadUserToolsSuccess({ tools }));
    config.mockReturnValue(of({ ...allOn }));
    showAgain();
    // The first row keeps the combined entry although the member now has the tools for flights;
    // only the missing third row is added. The shortcuts do change at once.
    expect(names()).toEqual([['hotelsAllInclusive'], ['cars', 'cruise'], ['checkLoads']]);
    expect(shortcuts()).toEqual(['flights', 'hotels', 'cars', 'cruise', 'checkLoads']);
  });

  it('stands at once as the last run has left it, for the same member alone', () => {
    logIn(employee);
    haveFeatures(...flex);
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config: allOn }));
    // This page stands for the last run; its rows are not read.
    openPage();

    // The next start: the names load anew, and no answer comes.
    config.mockReturnValue(NEVER);
    store.dispatch(FeatureFlagsActions.loadFeatureFlags());
    const { names, shortcuts } = openPage();
    expect(names()).toEqual(complete);
    expect(shortcuts()).toEqual(complete.flat());

    // On the page that is already open, another login replaces the rows, unlike new tools for the
    // same member.
    logIn(friend);
    expect(names()).toEqual([['hotelsAllInclusive'], ['cars', 'cruise']]);
  });

  it('goes by what is held of the member where there was no last run', () => {
    config.mockReturnValue(NEVER);
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config: allOn }));
    logIn(employee);
    // The features were not loaded in this test, so flex is missing, while the check of loads
    // follows from the config and the tools.
    expect(openPage().names()).toEqual([...complete.slice(0, 2), ['checkLoads']]);
  });

  // Only false hides the flights: with nothing held they show, and "perhaps" doesn't hide them
  // either. A held false gives way to a fetched true, but stays if the fetch brings nothing.
  it.each([
    [true, false, false],
    [false, true, true],
    [false, undefined, false],
    [undefined, undefined, true],
    [undefined, 'perhaps', true],
  ])('asks whether invited travelers see flights: held %s, fetched %s', async (before, fetched, expected) => {
    remote = { before, fetched };
    logIn(invited);
    const { shortcuts } = openPage();
    // Read before anything is awaited, so only the held value can count here; the next line waits
    // for the fetched one.
    expect(shortcuts().includes('flights')).toBe(before !== false);
    await vi.waitFor(() => expect(shortcuts().includes('flights')).toBe(expected));
  });
});
