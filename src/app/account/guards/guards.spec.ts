/*
 * Runs the account guards inside a real router and a real store, while the dialogues, the loading
 * cover and the alerts are mocks. start() builds both, logs a user in where one is given and opens
 * a first page; the tests then navigate and check the address, the store and the mocks. The shared
 * variables steer guards and mocks that are already in place: passwordIsOld closes the home tab,
 * and close ends the dialogue that was opened last. isReopened has to be set before start(),
 * because its value is copied when the service is created.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Observable, of, Subject } from 'rxjs';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { ReopenService } from '@app/core/services/reopen.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectIsMfaModalActive } from '@app/core/store/shared/shared.selectors';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { FraudUserGuard } from './fraud-user.guard';
import { GuardDialogues } from './guard-dialogues.service';
import { InviteTabGuard } from './invite-tab.guard';
import { MfaGuard } from './mfa.guard';
import { RegisterEmailGuard } from './register-email.guard';
import { visitorGuard } from './visitor.guard';

@Component({ template: '' })
class Page {}

/**
 * Has both an address and mfaEmail, so neither the e-mail guard nor the enrolment holds this
 * member up. The variants below change one account field each, which ties a different result to
 * that field.
 */
const complete: User = {
  member: { id: 1, member_id: 2, confirmed: true },
  account: { mfaEmail: 1, personalEmail: 'ana@post.example' },
};
/**
 * The address stays, as lacksEmail would otherwise send this member to /register-email before any
 * enrolment.
 */
const notEnrolled: User = { ...complete, account: { ...complete.account, mfaEmail: 0 } };
const restricted: User = { ...complete, account: { ...complete.account, restricted: true } };

describe('account guards', () => {
  let store: Store;
  let router: Router;
  let harness: RouterTestingHarness;
  // The home route reads this on every navigation, so a test can open or close the tab between two
  // of them. start() overwrites it, so set it afterwards.
  let passwordIsOld: boolean;
  let isReopened: boolean;
  beforeEach(() => (isReopened = false));
  // Belongs to the latest dialogue: each new one overwrites it, and it is unset until the first
  // has opened.
  let close: (success: boolean) => void;
  const open = vi.fn();
  const isOpen = vi.fn();
  const alert = { present: vi.fn(), onWillDismiss: vi.fn(), onDidDismiss: vi.fn() };
  const overlay = { present: vi.fn(), dismiss: vi.fn(), gone: async () => undefined };

  // With '/tabs/home' as the first page the tab refuses, so the router ends up without any
  // successful navigation. Other first pages leave the tab open.
  async function start(user?: User, names: Observable<string[]> = of(['mfa']), firstPage = '/login') {
    passwordIsOld = firstPage === '/tabs/home';
    // The dialogue stays open until a test calls close. The reset also drops the calls of earlier
    // tests, which the counts rely on.
    open.mockReset().mockImplementation(() => new Promise((resolve) => (close = resolve)));
    [alert.present, overlay.present, overlay.dismiss].forEach((shown) => shown.mockReset());
    TestBed.configureTestingModule({
      providers: [
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        provideTranslateService(),
        provideRouter([
          { path: '', pathMatch: 'full', component: Page, canMatch: [visitorGuard] },
          { path: 'login', component: Page, canMatch: [visitorGuard] },
          { path: 'register-email', component: Page },
          {
            path: 'tabs/home',
            component: Page,
            canActivate: [RegisterEmailGuard, async () => !passwordIsOld, MfaGuard],
          },
          { path: 'tabs/invite', component: Page, canActivate: [InviteTabGuard, FraudUserGuard] },
        ]),
        { provide: FeatureNames, useValue: { known$: () => names } },
        { provide: MfaDialogue, useValue: { open } },
        { provide: ReopenService, useFactory: () => ({ isReopened }) },
        { provide: LoadingHelper, useValue: overlay },
        { provide: DialogueService, useValue: { dismiss: vi.fn(), isOpen, ready: async () => undefined } },
        { provide: AlertController, useValue: { create: () => alert } },
        { provide: NavController, useValue: { setDirection: vi.fn() } },
      ],
    });
    store = TestBed.inject(Store);
    router = TestBed.inject(Router);
    // Comes before the first navigation, so that its guards already find the session.
    if (user) store.dispatch(AuthApiActions.loginSuccess({ user }));
    harness = await RouterTestingHarness.create();
    await router.navigateByUrl(firstPage);
  }

  // MfaGuard dismisses the cover and other dialogues before it opens its own, so close may still
  // be unset, or left from an earlier test, until open has been called.
  async function closeEnrollment(success: boolean) {
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    close(success);
  }
  const settled = () => vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
  const isActive = () => store.selectSignal(selectIsMfaModalActive)();

  // Each row gives the page where the member ends up and how often the enrolment was offered. The
  // last two rows lack an address too, but first_time_login_session or call_center_admin makes
  // lacksEmail false, so the home tab opens.
  it.each<[string, User | undefined, { url: string; asked: number }]>([
    ['nobody', undefined, { url: '/tabs/home', asked: 0 }],
    ['an enrolled member', complete, { url: '/tabs/home', asked: 0 }],
    ['a member who is not enrolled', notEnrolled, { url: '/tabs/home', asked: 1 }],
    [
      'a member without an address',
      { ...notEnrolled, account: { mfaEmail: 0 } },
      { url: '/register-email', asked: 0 },
    ],
    [
      'such a member who sets up the account',
      { ...complete, account: { mfaEmail: 0 }, first_time_login_session: true },
      { url: '/tabs/home', asked: 0 },
    ],
    [
      'such a member whom the call center has picked',
      { ...complete, account: { mfaEmail: 0 }, call_center_admin: true },
      { url: '/tabs/home', asked: 0 },
    ],
  ])('meet %s at the home tab', async (_case, user, expected) => {
    await start(user);
    await harness.navigateByUrl('/tabs/home');
    // The guard does not await its dialogue, so the page can be there before open is called.
    await vi.waitFor(() => expect({ url: router.url, asked: open.mock.calls.length }).toEqual(expected));
  });

  // With NEVER as the names, a guard that waited for them would hang the navigation and the test
  // would time out.
  it.each<[string, User]>([
    ['enrolled members', complete],
    ['who had nothing to enrol for when the names were loaded last', notEnrolled],
  ])('let in without waiting for feature names: %s', async (_case, user) => {
    await start(user, NEVER);
    // These names lack 'mfa'. The load that starts next brings no result, so the guard has to
    // decide by the names of this one.
    store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags: ['new_password'] }));
    store.dispatch(FeatureFlagsActions.loadFeatureFlags());
    await harness.navigateByUrl('/tabs/home');
    expect(router.url).toBe('/tabs/home');
  });

  it('cover the app while they have to wait for feature names', async () => {
    const names = new Subject<string[]>();
    await start(notEnrolled, names);
    // Not awaited, as the navigation cannot end before the names are sent further down.
    void harness.navigateByUrl('/tabs/home');
    await vi.waitFor(() => expect(overlay.present).toHaveBeenCalledOnce());
    // Still on the old page, and the cover has not been taken away while the guard waits.
    expect([router.url, overlay.dismiss.mock.calls.length]).toEqual(['/login', 0]);

    // A Subject keeps nothing for late subscribers, so the names go out only once the cover shows
    // that the wait has begun. An empty list means no enrolment, and the page opens.
    names.next([]);
    await vi.waitFor(() => expect(router.url).toBe('/tabs/home'));
    expect(overlay.dismiss).toHaveBeenCalledOnce();
  });

  // InviteTabGuard lets this member pass, since iafDisabled is not set. The refusal and the alert
  // come from FraudUserGuard.
  it('explain to a restricted member why a page stays closed', async () => {
    await start(restricted);
    await harness.navigateByUrl('/tabs/invite');
    expect(router.url).toBe('/login');
    await vi.waitFor(() => expect(alert.present).toHaveBeenCalledOnce());
  });

  // Covers both ways InviteTabGuard refuses. On the first page lastSuccessfulNavigation() is null,
  // so it redirects to the home tab; later, coming from the login, it returns false and the login
  // stays.
  it('keep who may not invite from that tab, and lead them home when it is the first page', async () => {
    await start({ ...complete, account: { ...complete.account, iafDisabled: 1 } }, undefined, '/tabs/invite');
    expect(router.url).toBe('/tabs/home');
    await harness.navigateByUrl('/login');
    await harness.navigateByUrl('/tabs/invite');
    expect(router.url).toBe('/login');
  });

  // MfaGuard returns a promise, which goes on after the password guard has refused. As a stream it
  // would be dropped, and the enrolment with it.
  it('ask although another guard refuses, and repeat the navigation after the enrolment', async () => {
    await start(notEnrolled);
    passwordIsOld = true;
    await harness.navigateByUrl('/tabs/home');
    expect(router.url).toBe('/login');
    expect(isActive()).toBe(true);

    // Both have to change before the dialogue closes, because closing repeats the navigation: the
    // tab must be open by then and mfaEmail must be 1, or the member would be asked again.
    passwordIsOld = false;
    store.dispatch(AuthApiActions.updateUserAccountInformation({ response: { mfaEmail: 1 } }));
    await closeEnrollment(true);
    await vi.waitFor(() => expect(router.url).toBe('/tabs/home'));
    expect(isActive()).toBe(false);
    // Still one call, so the repeated navigation did not offer the enrolment a second time.
    expect(open).toHaveBeenCalledOnce();
  });

  // start() closes the home tab here, so no page has opened yet. A dialogue that ends without
  // success has no navigation to repeat, and the intro opens instead.
  it('do not leave the member on an empty page when the first navigation was refused', async () => {
    await start(notEnrolled, undefined, '/tabs/home');
    expect(router.lastSuccessfulNavigation()).toBeNull();
    await closeEnrollment(false);
    await vi.waitFor(() => expect(router.lastSuccessfulNavigation()?.finalUrl?.toString()).toBe('/'));
  });

  // An enrolled member, so MfaGuard does not ask and the turn is free for the dialogue that fails.
  // The caller gets the very same error, and a page opens nevertheless.
  it('nor when the code of the dialogue is lost', async () => {
    await start(complete, undefined, '/tabs/home');
    expect(router.lastSuccessfulNavigation()).toBeNull();
    const lost = new TypeError('Failed to fetch dynamically imported module');
    await expect(TestBed.inject(GuardDialogues).ask(() => Promise.reject(lost))).rejects.toBe(lost);
    await vi.waitFor(() => expect(router.lastSuccessfulNavigation()).not.toBeNull());
  });

  it('lead home who has just logged in on a page that the app has to reload', async () => {
    await start(complete, undefined, '/login');
    expect(router.url).toBe('/login');
    // TestBed cannot be configured again once services have been injected, and the second start()
    // does just that.
    TestBed.resetTestingModule();
    isReopened = true;
    await start(complete, undefined, '/login');
    expect(router.url).toBe('/tabs/home');
  });

  it('lead home a member whose first page stays closed', async () => {
    await start(restricted, undefined, '/tabs/invite');
    await vi.waitFor(() => expect(router.url).toBe('/tabs/home'));
  });

  // With home open, the entries are intro, login, home and login: one step back is home, and the
  // step onto the login ends at home as well. With home closed, the refused navigation leaves no
  // entry, and the member sees the login and then the intro.
  it.each([
    [false, ['/tabs/home', '/tabs/home']],
    [true, ['/login', '/']],
  ])(
    'let a member come back to the intro and the login only when home is closed (%s)',
    async (isClosed, pages) => {
      await start(undefined, undefined, '/');
      // Hears the browser from now on.
      router.setUpLocationChangeListener();
      await router.navigateByUrl('/login');
      store.dispatch(AuthApiActions.loginSuccess({ user: complete }));
      // Set after start(), which has opened the tab, and before the navigation that is to be
      // refused or not.
      passwordIsOld = isClosed;
      await router.navigateByUrl('/tabs/home');
      // A link opens the login all the same.
      await router.navigateByUrl('/login');
      expect(router.url).toBe('/login');

      for (const page of pages) {
        TestBed.inject(Location).back();
        // Going back is asynchronous, so each step has to arrive before the next one starts.
        await vi.waitFor(() => expect(router.url).toBe(page));
      }
    },
  );

  it('open one dialogue at a time', async () => {
    await start(complete);
    const dialogues = TestBed.inject(GuardDialogues);
    const second = vi.fn().mockResolvedValue(false);
    const first = dialogues.ask(() => new Promise((resolve) => (close = resolve)));
    // This returns while the first dialogue is still open, so a second request is turned down
    // rather than queued.
    await dialogues.ask(second);
    expect(second).not.toHaveBeenCalled();

    close(false);
    // The turn is free only when the first request has ended, not as soon as its dialogue closes.
    await first;
    await dialogues.ask(second);
    expect(second).toHaveBeenCalledOnce();
  });

  // Each row changes something between the start of loading and its end, and the number tells how
  // often the offer may then appear. The navigation that is "on its way" is not awaited, so it is
  // still running when the code arrives, and the other guard's dialogue stays open because nobody
  // closes it.
  it.each<[string, number, () => unknown]>([
    ['all is as it was', 1, () => undefined],
    ['the member has opened a dialogue', 0, () => isOpen.mockReturnValueOnce(true)],
    ['the member has logged out', 0, () => store.dispatch(AuthApiActions.logout())],
    ['another page has opened', 0, () => router.navigateByUrl('/tabs/home')],
    ['another page is on its way', 0, () => void router.navigateByUrl('/tabs/home')],
    ['another guard asks', 0, () => void TestBed.inject(GuardDialogues).ask(open)],
  ])('offer what can wait when its code is there and %s', async (_case, times, change) => {
    await start(complete);
    const offered = vi.fn().mockResolvedValue(undefined);
    // Assigned when offer() starts loading, which lets the test decide when the code is there.
    let load!: () => void;
    const offer = TestBed.inject(GuardDialogues).offer(
      () => new Promise<void>((end) => (load = end)),
      offered,
    );
    await change();
    load();
    await offer;
    expect(offered).toHaveBeenCalledTimes(times);
  });

  // Both find the turn free when they begin, so it has to be checked again after loading. Awaiting
  // both shows that the one left out ends too.
  it('offer one thing when two are loaded at the same moment', async () => {
    await start(complete);
    const offers = [1, 2].map(() => TestBed.inject(GuardDialogues).offer(async () => undefined, open));
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    close(true);
    await Promise.all(offers);
    expect(open).toHaveBeenCalledOnce();
  });

  it.each([
    { success: true, user: { account: { mfaEmail: 1 }, is_new_device: false } },
    { success: false, user: { member: {} } },
  ])('let a new device in with the enrolment alone (enrolled: $success)', async ({ success, user }) => {
    await start({ ...notEnrolled, is_new_device: true });
    await harness.navigateByUrl('/tabs/home');
    // Has to come before closing: the guard copies the user from the store to clear is_new_device,
    // and the copy should hold the new mfaEmail. Without success it logs the member out.
    if (success) store.dispatch(AuthApiActions.updateUserAccountInformation({ response: { mfaEmail: 1 } }));
    await closeEnrollment(success);
    // The end of the dialogue may start another navigation, which should be over before the store
    // is read.
    await settled();
    await vi.waitFor(() => expect(isActive()).toBe(false));
    expect(store.selectSignal(selectUser)()).toMatchObject(user);
  });
});
