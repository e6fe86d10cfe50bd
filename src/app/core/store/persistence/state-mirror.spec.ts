/*
 * Tests the StateMirror together with the logout reset, the real reducers and lazily loaded
 * features, on localStorage and a secure storage that is a Map. A second start within a test
 * stands for the next run of the app: it makes a new mirror and store over what is still stored. A
 * window from openWindow does the same beside the running store, without Angular. What is stored
 * is mostly looked at after close, which reports a hidden page and waits for the secure writes.
 */
import { Component, NgModule } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouterModule } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Actions, ofType } from '@ngrx/effects';
import {
  Action,
  ActionReducer,
  combineReducers,
  createAction,
  createReducer,
  INIT,
  on,
  props,
  provideState,
  provideStore,
  Store,
} from '@ngrx/store';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  AirlinesActions,
  DeviceActions,
  PaymentMethodsActions,
  UTMParamsActions,
} from '@app/core/store/shared/shared.actions';
import { SharedState } from '@app/core/store/shared/shared.model';
import { rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { AuthApiActions } from '../auth/auth.actions';
import { authReducers, AuthState } from '../auth/auth.reducer';
import { User } from '../auth/session.model';
import { endingSession, logoutMetaReducer } from './logout-reset';
import { StateMirror } from './state-mirror';

interface Search {
  place: string;
  pending: boolean;
}
const search = createAction('Search', props<{ place: string }>());
/**
 * A search leaves pending at true, so a restored search shows whether the flag has been reset:
 * after a restart the tests expect false.
 */
const searchReducer = createReducer<Search>(
  { place: '', pending: false },
  on(search, (_, { place }) => ({ place, pending: true })),
);

@Component({ template: '' })
class Page {}
const page = RouterModule.forChild([{ path: '', component: Page }]);

/**
 * The hotel slice joins the store when a route loads this module, long after the mirror has read
 * what is stored.
 */
@NgModule({ imports: [page], providers: [provideState('hotel', { search: searchReducer })] })
class HotelsModule {}

@NgModule({ imports: [page], providers: [provideState('cruises', { search: searchReducer })] })
class CruisesModule {}

interface AppState {
  auth: AuthState;
  shared: SharedState;
  hotel?: { search: Search };
  cruises?: { search: Search };
}

/**
 * The date is there on purpose: a restored user is compared with ana, so it has to come back from
 * storage as a Date, not as a string.
 */
const ana = {
  access_token: 'ana-access',
  remember_me_token: 'ana-remember',
  member: { id: 1, lang: 'es', password_updated_at: new Date('2026-05-01T10:00:00Z') },
  account: { id: 2, firstName: 'Ana' },
} as User;
const bob = { access_token: 'bob-access', member: { id: 3, lang: 'fr' }, account: { id: 4 } } as User;

const features = ['auth', 'hotel', 'shared', 'profile', 'cruises'];
const secrets = new Map<string, string>();
/**
 * How many secure writes are under way. close waits until there are none.
 */
let writes = 0;
const secureStorage = {
  read: async (name: string) => secrets.get(name) ?? null,
  write: async (name: string, text: string) => {
    writes++;
    // Encrypting takes its time.
    await new Promise((done) => setTimeout(done, 5));
    // Set only after the delay, so that a test can act while a write is still on its way.
    secrets.set(name, text);
    writes--;
  },
  remove: async (name: string) => void secrets.delete(name),
};

let store: Store<AppState>;
let router: RouterTestingHarness;
let state: AppState;

async function start() {
  const mirror = new StateMirror(features, secureStorage);
  // Comes before the store is made, so that the stored state is at hand when the first actions
  // build the slices.
  await mirror.read();
  // The reset ends the store of the run before; without it, TestBed refuses a new configuration
  // once something has been injected.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideStore(
        { auth: combineReducers(authReducers) },
        { metaReducers: [mirror.metaReducer, logoutMetaReducer] },
      ),
      provideState('shared', sharedReducers),
      provideRouter([
        { path: 'hotels', loadChildren: () => HotelsModule },
        { path: 'more-hotels', loadChildren: () => HotelsModule },
        { path: 'cruises', loadChildren: () => CruisesModule },
      ]),
    ],
  });
  store = TestBed.inject(Store);
  store.subscribe((next) => (state = next));
  router = await RouterTestingHarness.create();
}

/** All that a closing app gets is the news that nobody sees it. */
async function close() {
  // The page counts as hidden only while the event is handled. The test then goes on with a
  // visible one.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  visibility.mockRestore();
  // The first 20 ms give a write time to begin, and are longer than the 5 ms that it takes. The
  // loop goes on for writes that follow one another.
  do await new Promise((done) => setTimeout(done, 20));
  while (writes);
}

/** Another window of the app: all share what is stored. */
async function openWindow() {
  const mirror = new StateMirror(features, secureStorage);
  await mirror.read();
  const reducers = { auth: combineReducers(authReducers), shared: combineReducers(sharedReducers) };
  // The same order as in start: the mirror outside, the logout reset within. Only auth and shared
  // exist in such a window.
  const reducer = mirror.metaReducer(logoutMetaReducer(combineReducers(reducers) as ActionReducer<unknown>));
  // The first state, in which a stored session shows if it could be read.
  let held = reducer(undefined, { type: INIT });
  return {
    mirror,
    dispatch: (action: Action) => void (held = reducer(held, action)),
    session: () => (held as AppState).auth.auth,
  };
}

/**
 * Keys and values in one text, so that a search finds a word wherever it lies in the clear.
 */
const stored = () => Object.entries(localStorage).join();

beforeEach(start);

afterEach(async () => {
  // The mocks go first, as close needs the real storage. Clearing comes last, or a write under way
  // could leave something to the next test.
  vi.restoreAllMocks();
  await close();
  localStorage.clear();
  secrets.clear();
});

it('gives a run back to the next one', async () => {
  await router.navigateByUrl('/hotels');
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  store.dispatch(DeviceActions.updateDarkMode({ dark_mode: true }));
  store.dispatch(search({ place: 'Lima' }));
  await close();
  expect(stored()).toContain('Ana');
  expect(stored()).not.toMatch(/ana-access|ana-remember/);

  await start();
  expect(state.auth.auth).toMatchObject({ user: ana, loggedIn: true });
  expect(state.shared.device.dark_mode).toBe(true);
  // What is stored for a feature waits until the feature is registered.
  expect(state.hotel).toBeUndefined();

  await router.navigateByUrl('/hotels');
  expect(state.hotel?.search).toEqual({ place: 'Lima', pending: false });
  store.dispatch(search({ place: 'Rome' }));
  // This route loads the module anew and registers the hotel feature a second time. The stored
  // Lima must not come back over the newer Rome.
  await router.navigateByUrl('/more-hotels');
  expect(state.hotel?.search.place).toBe('Rome');
});

it('finds the rewards where an older app has stored them', async () => {
  const credits = { display_amount: 25, display_unit: '$', credit: 25 };
  // Of the member before: a window with the older app has ended their session, and does not know this entry.
  localStorage.setItem('rewards', JSON.stringify({ credits: { credits: { ...credits, credit: 125 } } }));
  // The credits are expected from here, 25 and not the 125 under rewards, and with pending back at
  // false.
  localStorage.setItem('hotel', JSON.stringify({ credits: { credits, pending: true }, search: {} }));
  localStorage.setItem('profile', JSON.stringify({ memberLoyalty: { summary: { current_level: 2 } } }));
  // The common list has no rewards, so this test brings its own mirror.
  const mirror = new StateMirror([...features, 'rewards'], secureStorage);
  await mirror.read();
  const reducer = combineReducers({ rewards: combineReducers(rewardsReducers) }) as ActionReducer<unknown>;
  // The credit history was stored nowhere, so it has the initial values of its reducer.
  expect(mirror.metaReducer(reducer)(undefined, { type: INIT })).toMatchObject({
    rewards: {
      credits: { credits, pending: false, error: null },
      creditHistory: { credits: [], loaded: false, pending: false, error: null },
      memberLoyalty: { summary: { current_level: 2 }, pending: false, error: null },
    },
  });
});

it('drops what an older app has stored and this one has no slice for', async () => {
  // The search lacks pending and gets it from the initial state. No reducer of the hotel feature
  // is called checkout, so that part must vanish from the state, and from the storage with the
  // next write.
  localStorage.setItem('hotel', '{"search":{"place":"Lima"},"checkout":{"error":"4111"}}');
  await start();
  await router.navigateByUrl('/hotels');
  expect(state.hotel).toEqual({ search: { place: 'Lima', pending: false } });
  await close();
  expect(localStorage.getItem('hotel')).toBe('{"search":{"place":"Lima","pending":false}}');
});

it('leaves nothing of a member to the next one', async () => {
  await router.navigateByUrl('/hotels');
  await router.navigateByUrl('/cruises');
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines: [] }));
  // Not among the slices of shared that withoutMember keeps, unlike the airlines above, so a
  // logout sets it back.
  store.dispatch(UTMParamsActions.loadUTMParams({ UTMParams: { utmSource: 'ana' } } as never));
  store.dispatch(search({ place: 'Lima' }));
  await close();

  // In this run neither hotel nor cruises has been opened when the logout comes. It must reach
  // what is stored for them too, not only the slices in the store.
  await start();
  let ended: User | null | undefined;
  // Actions emits after the reducers have run, when the store no longer has the user.
  // endingSession still gives the record here, and null once the microtask of the meta-reducer has
  // run, as checked further down.
  TestBed.inject(Actions)
    .pipe(ofType(AuthApiActions.logout))
    .subscribe(() => (ended = endingSession()));
  store.dispatch(AuthApiActions.logout());
  expect(ended).toEqual(ana);
  expect(state.auth.auth).toMatchObject({ user: { member: { lang: 'es' } }, loggedIn: false });
  expect(state.shared.airlines.loaded).toBe(true);
  expect(state.shared.UTMParams.utmSource).toBe('');
  // Looked at before any close: what was the member's has to leave localStorage within the
  // dispatch, not with a later write.
  expect(localStorage.getItem('hotel')).toBeNull();
  expect(stored()).not.toMatch(/Ana|ana/);
  await close();
  expect(secrets.size).toBe(0);
  expect(endingSession()).toBeNull();

  store.dispatch(AuthApiActions.loginSuccess({ user: bob }));
  await router.navigateByUrl('/hotels');
  await router.navigateByUrl('/cruises');
  expect(state.hotel?.search.place).toBe('');
  // The search for cruises is kept by withoutMember, so it outlives the logout even though its
  // feature was not loaded at the time.
  expect(state.cruises?.search.place).toBe('Lima');
});

it('leaves nothing to somebody who logs in over a session', async () => {
  await router.navigateByUrl('/hotels');
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  store.dispatch(search({ place: 'Lima' }));
  // Still id 1, so this is no new session and the search stays.
  store.dispatch(AuthApiActions.loginSuccess({ user: { ...ana, first_time_login: false } }));
  expect(state.hotel?.search.place).toBe('Lima');

  store.dispatch(AuthApiActions.loginSuccess({ user: bob }));
  expect(state.auth.auth).toMatchObject({ user: bob, loggedIn: true });
  expect(state.hotel?.search.place).toBe('');
  expect(stored()).not.toMatch(/Ana|Lima/);
});

it('takes a logout that follows a login at once', async () => {
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  // Not awaited: the write of the tokens may still be under way when the logout comes. If the
  // removal did not come after it, the tokens would be back.
  void close();
  store.dispatch(AuthApiActions.logout());
  await close();
  expect(secrets.size).toBe(0);
});

describe('the cards of a member', () => {
  const { loadPaymentMethods, loadPaymentMethodsSuccess, addPaymentMethodFailure } = PaymentMethodsActions;
  const paymentMethods = [{ token: 'ana-card', card_number: '1881' } as StoredCard];
  const secured = () => [...secrets.values()].join();

  it('are there again after a restart, but never in the clear', async () => {
    store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
    store.dispatch(loadPaymentMethodsSuccess({ paymentMethods }));
    // The error quotes a card number, so the cards alone are not enough to keep out of
    // localStorage; the error beside them must stay out as well.
    store.dispatch(
      addPaymentMethodFailure({ error: { error_description: '4111111111111111 is duplicated' } }),
    );
    await close();
    // Shows that shared has been written at all; otherwise the next check would prove nothing.
    expect(stored()).toContain('device');
    expect(stored()).not.toMatch(/ana-card|4111/);

    const read = vi.spyOn(secureStorage, 'read');
    await start();
    // Tokens and cards come back with a single read.
    expect(read).toHaveBeenCalledOnce();
    expect(state.shared.paymentMethods).toMatchObject({ paymentMethods, loaded: true });

    // Asking for the cards anew takes the old ones out of the secure storage, while the tokens
    // stay.
    store.dispatch(loadPaymentMethods());
    await close();
    expect(secured()).toContain('ana-access');
    expect(secured()).not.toContain('ana-card');
  });

  it('are not left to the next one by a slow write', async () => {
    store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
    store.dispatch(loadPaymentMethodsSuccess({ paymentMethods }));
    void close();
    // Bob takes over while the write for ana may still wait out its 5 ms. What is stored in the
    // end has to be his.
    store.dispatch(AuthApiActions.loginSuccess({ user: bob }));
    expect(state.shared.paymentMethods.paymentMethods).toEqual([]);
    await close();
    expect(secured()).toContain('bob-access');
    expect(secured()).not.toContain('ana');
  });

  it('leave the clear copy of an app that had them there', async () => {
    store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
    await close();
    const { access_token, remember_me_token } = ana;
    // The secure entry has tokens and a member id but no cards; those lie in the clear under
    // shared.
    secrets.set('session', JSON.stringify({ access_token, remember_me_token, memberId: 1 }));
    localStorage.setItem('shared', JSON.stringify({ paymentMethods: { paymentMethods } }));

    await start();
    expect(state.auth.auth).toMatchObject({ user: ana, loggedIn: true });
    expect(state.shared.paymentMethods.paymentMethods).toEqual(paymentMethods);
    // Nothing is dispatched or closed before this: the cards move to the secure storage by
    // themselves after the start.
    await vi.waitFor(() => expect(secured()).toContain('ana-card'));
    // A change in shared has it written again, this time without the cards.
    store.dispatch(DeviceActions.updateDarkMode({ dark_mode: true }));
    await close();
    expect(stored()).not.toContain('ana-card');
  });
});

it('gives the passport of a member back after a restart, and never stores it in the clear', async () => {
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  const response = { passportNumber: 'K1234567', city: 'Lisbon' };
  // Both fields arrive in one response and part when they are stored: the city in localStorage,
  // the passport number in the secure storage.
  store.dispatch(AuthApiActions.updateUserAccountInformation({ response }));
  await close();
  expect(stored()).toContain('Lisbon');
  expect(stored()).not.toContain('K1234567');
  await start();
  expect(state.auth.auth.user?.account).toMatchObject(response);
});

it('keeps a session whose tokens could not be stored at the first try', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  // Only the first write fails, so the tokens that the new window finds come from a later try.
  vi.spyOn(secureStorage, 'write').mockRejectedValueOnce(new Error('busy'));
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  await close();
  expect(warn).toHaveBeenCalledOnce();
  expect((await openWindow()).session()).toMatchObject({ user: ana, loggedIn: true });
});

it('loses no session when the app is left while it starts', async () => {
  store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
  await close();
  // A run that has read what is stored but has no store yet. The news of a hidden page must not
  // make it write an empty state over the session.
  await new StateMirror(features, secureStorage).read();
  await close();
  expect((await openWindow()).session()).toMatchObject({ user: ana, loggedIn: true });
});

describe('a session that cannot be read', () => {
  const never = new Promise<null>(() => undefined);

  // In the last row the text can be read, but its member 3 is not the stored member 1, so the
  // token must not be joined to the record of ana.
  it.each<[string, () => Promise<string | null>]>([
    ['the database never answers', () => never],
    ['the database fails', () => Promise.reject(new Error('closed'))],
    ['the token is damaged', async () => 'damaged'],
    ['the token is of somebody else', async () => '{"access_token":"bob-access","memberId":3}'],
  ])('is kept for the next start when %s', async (_case, read) => {
    await router.navigateByUrl('/hotels');
    store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
    store.dispatch(search({ place: 'Lima' }));
    await close();

    // Faked only now, because close above waits in real time.
    vi.useFakeTimers();
    // Only the read of the next window is replaced; later ones get the real entry.
    vi.spyOn(secureStorage, 'read').mockImplementationOnce(read);
    const opening = openWindow();
    // Within these 3000 ms the window has to open, even if the read never settles.
    await vi.advanceTimersByTimeAsync(3000);
    const visitor = await opening;
    expect(visitor.session()).toMatchObject({ user: { member: { lang: 'es' } }, loggedIn: false });
    // From here the clock also runs by itself, or the waiting in close would not end.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    // A visitor changes something while the session of ana cannot be read. Closing must not cost
    // her the session, which the next window finds again.
    visitor.dispatch(UTMParamsActions.loadUTMParams({ UTMParams: { utmSource: 'mail' } } as never));
    await close();

    expect((await openWindow()).session()).toMatchObject({ user: ana, loggedIn: true });
    // A login is different: it takes the place of the session that was being kept, and nothing of
    // ana may remain.
    visitor.dispatch(AuthApiActions.loginSuccess({ user: bob }));
    await close();
    expect((await openWindow()).session()).toMatchObject({ user: bob, loggedIn: true });
    expect(stored()).not.toMatch(/Ana|Lima/);
  });

  it('is known to be there when it comes later', async () => {
    store.dispatch(AuthApiActions.loginSuccess({ user: ana }));
    await close();
    const text = secrets.get('session')!;

    vi.useFakeTimers();
    // The answer takes 4000 ms, longer than the 3000 after which the window is open without a
    // session.
    vi.spyOn(secureStorage, 'read').mockImplementationOnce(
      () => new Promise((resolve) => setTimeout(resolve, 4000, text)),
    );
    const opening = openWindow();
    await vi.advanceTimersByTimeAsync(3000);
    const visitor = await opening;
    expect(visitor.session().loggedIn).toBe(false);
    // 3000 and 1000 ms make the 4000 of the read, so now the late session is known.
    await vi.advanceTimersByTimeAsync(1000);
    expect(await visitor.mirror.hasLateSession).toBe(true);
    // Lets the clock run by itself again for the close after each test.
    vi.useFakeTimers({ shouldAdvanceTime: true });
  });
});

describe('of two windows', () => {
  const { loginSuccess, logout, updateCurrency } = AuthApiActions;
  // The same member id with another token: after a logout this is a new session, which the other
  // window must not touch either.
  const anaAgain = { ...ana, access_token: 'ana-later' };

  it.each<[string, Action[], User]>([
    ['after a logout', [logout(), loginSuccess({ user: bob })], bob],
    ['over a session', [loginSuccess({ user: bob })], bob],
    ['as the same member', [logout(), loginSuccess({ user: anaAgain })], anaAgain],
  ])('the one that logs in %s keeps its session, whatever the other does', async (_case, actions, user) => {
    store.dispatch(loginSuccess({ user: ana }));
    await close();
    const other = await openWindow();
    expect(other.session().user).toEqual(ana);
    expect(other.mirror.isOurs()).toBe(true);

    // A change of the other window that is not written yet. It must not land on the session that
    // follows.
    other.dispatch(updateCurrency({ currency: 'EUR' }));
    actions.forEach((action) => store.dispatch(action));
    // Known before anything is closed: the actions in the first window are enough to tell the
    // other one that the stored session is not its own.
    expect(other.mirror.isOurs()).toBe(false);
    await close();
    // Ends only what this window still holds. The stored session belongs to the first window by
    // now and has to survive.
    other.dispatch(logout());
    await close();

    expect((await openWindow()).session()).toMatchObject({ user, loggedIn: true });
  });
});

it('writes what changed when no more actions or taps come, and tries again after a failure', async () => {
  await router.navigateByUrl('/hotels');
  // Writes whatever is still open, so that later only the search is left to write.
  await close();
  // It goes on by itself too: closing takes its time.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const setItem = vi.spyOn(Storage.prototype, 'setItem');
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  setItem.mockImplementationOnce(() => {
    throw new Error('full');
  });

  for (const place of ['Rome', 'Oslo', 'Bari', 'Lima']) {
    // Each search puts the write off, and 2500 ms of quiet are not enough for it. After Lima it
    // comes all the same, because 10000 ms have passed since Rome: the delay has a limit, which
    // lies above the 7500 ms reached with Bari.
    store.dispatch(search({ place }));
    vi.advanceTimersByTime(2500);
    if (place !== 'Lima') expect(setItem).not.toHaveBeenCalled();
  }
  // The failed call counts too. Only the feature that changed is written, in one attempt.
  expect(setItem.mock.calls.map(([key]) => key)).toEqual(['hotel']);
  expect(warn).toHaveBeenCalledWith('Unable to save state to localStorage:', expect.any(Error));

  store.dispatch({ type: 'any' });
  vi.advanceTimersByTime(2500);
  // A tap puts the write off as an action does. 2500 ms later nothing is written, although the
  // last action is 5000 ms back; the 500 ms that follow make it 3000 since the tap, and Lima is
  // stored.
  document.dispatchEvent(new PointerEvent('pointerdown'));
  vi.advanceTimersByTime(2500);
  expect(localStorage.getItem('hotel')).not.toContain('Lima');
  vi.advanceTimersByTime(500);
  expect(localStorage.getItem('hotel')).toBe('{"search":{"place":"Lima","pending":true}}');
});
