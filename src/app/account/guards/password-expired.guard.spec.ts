/*
 * Checks who is asked for a new password on the way to the home tab, and what follows from each
 * way of closing the dialogue. start() sets up a real store and router, puts the configuration and
 * the user into the store and then navigates from the login, so a refusal shows as '/login'. The
 * mocked dialogue notes its inputs in opened and stays open until close is called. MfaGuard is not
 * on the route, so whatever opens here comes from PasswordExpiredGuard.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { NEVER, of } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { AppConfigActions, FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { PasswordExpiredGuard } from './password-expired.guard';
import { RegisterEmailGuard } from './register-email.guard';

@Component({ template: '' })
class Page {}

const daysAgo = (days: number) => dayjs().subtract(days, 'day').toISOString();

/**
 * By default nothing but the password's age can hold this member up. The account argument is
 * merged field by field, while an account inside fields would replace the whole one.
 */
const member = (days: number, fields: Partial<User> = {}, account: User['account'] = {}): User => ({
  member: { id: 1, member_id: 2, confirmed: true, mfaEmail: 1, password_updated_at: daysAgo(days) },
  account: { mfaEmail: 1, personalEmail: 'ana@post.example', ...account },
  ...fields,
});

describe('PasswordExpiredGuard', () => {
  let store: Store;
  let router: Router;
  // The inputs of each dialogue in the order of opening; start() empties the list.
  let opened: object[];
  /** Closes the dialogue that is open. */
  let close: (confirmLogout?: boolean | null) => void;

  /** Logs in and goes to the home tab. */
  async function start(user: User, password_expiration_days?: string, features = ['new_password', 'mfa']) {
    opened = [];
    // Takes the place of the dialogue service's open. The promise of the form is ignored, and the
    // result is whatever the test hands to close.
    const open = (_dialogue: unknown, { inputs }: { inputs: object }) => {
      opened.push(inputs);
      return new Promise((resolve) => (close = resolve));
    };
    TestBed.configureTestingModule({
      providers: [
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideState('auth', authReducers),
        provideState('shared', sharedReducers),
        provideTranslateService(),
        provideRouter([
          { path: 'login', component: Page },
          { path: 'register-email', component: Page },
          {
            path: 'tabs/home',
            component: Page,
            canActivate: [RegisterEmailGuard, PasswordExpiredGuard, () => true],
          },
        ]),
        { provide: FeatureNames, useValue: { known$: () => of(features) } },
        { provide: NavController, useValue: { setDirection: vi.fn() } },
        { provide: DialogueService, useValue: { isOpen: () => false, open } },
      ],
    });
    store = TestBed.inject(Store);
    router = TestBed.inject(Router);
    const harness = await RouterTestingHarness.create('/login');
    // The guard reads the days when it runs, so they have to be in the store before the
    // navigation.
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { password_expiration_days } }));
    store.dispatch(AuthApiActions.loginSuccess({ user, thirdPartyParams: null }));
    await harness.navigateByUrl('/tabs/home');
  }

  // The age has to exceed the limit: 365 > 365 is false, 366 > 365 is true, and so is 31 > 30.
  // '0', '' and a missing value all fall back to 365 days. Without password_updated_at the
  // signupDate counts, and without either the password never expires.
  it.each<[string, User, string | undefined, boolean]>([
    ['a password of 365 days', member(365), undefined, false],
    ['a password of 366 days', member(366), undefined, true],
    ['one that is older than the API allows', member(31), '30', true],
    ['one of 366 days where the API says 0', member(366), '0', true],
    ['one that was never changed', { member: { id: 1 }, account: { signupDate: daysAgo(366) } }, '', true],
    ['one of an unknown age', { member: { id: 1 }, account: {} }, '', false],
    ['a shared account', member(366, { generic_user: true }), '', false],
    ['the call center', member(366, { call_center_admin: true }), '', false],
    ['a company-business session', member(366, { cobus_authorization: true }), '', false],
    ['a restricted account', member(366, {}, { restricted: true }), '', false],
  ])('asks for a new password or not: %s', async (_case, user, days, isAsked) => {
    await start(user, days);
    expect(router.url).toBe(isAsked ? '/login' : '/tabs/home');
    // The dialogue opens on its own, without holding up the navigation, so it may come a little
    // later than the refusal.
    await vi.waitFor(() => expect(opened).toHaveLength(isAsked ? 1 : 0));
  });

  // The first time no names have been loaded, so the guard assumes 'new_password', finds the
  // password due and waits. The names then say only 'mfa', and the page opens.
  it('leaves the members of other airlines alone, and waits for no feature names once that is known', async () => {
    await start(member(366), '', ['mfa']);
    expect(router.url).toBe('/tabs/home');

    await router.navigateByUrl('/login');
    // From now on the last names are known to lack 'new_password', so the guard answers at once.
    store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags: ['mfa'] }));
    // This stream never emits, so a guard that waited for it would not let the navigation end.
    vi.spyOn(TestBed.inject(FeatureNames), 'known$').mockReturnValue(NEVER);
    await router.navigateByUrl('/tabs/home');
    expect(router.url).toBe('/tabs/home');
  });

  // In the first row the guard refuses but leaves the dialogue to the enrolment. In the second the
  // empty address makes RegisterEmailGuard redirect, and the router drops the delayed stream
  // before it can ask.
  it.each<[string, User, string]>([
    ['enrolling in 2-Step Security', member(366, {}, { mfaEmail: 0 }), '/login'],
    ['registering an address', member(366, {}, { personalEmail: '' }), '/register-email'],
  ])('keeps quiet while %s comes first', async (_case, user, url) => {
    await start(user);
    // Nothing signals that a dialogue did not open, so this leaves time for the guard's delay(0)
    // to pass.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect({ url: router.url, opened }).toEqual({ url, opened: [] });
  });

  // Only false counts as success and repeats the navigation. The other three leave the member on
  // the login, and of these only null also ends the session.
  it.each<[string, boolean | null | undefined, { url: string; loggedIn: boolean }]>([
    ['goes on to the home tab with a new password', false, { url: '/tabs/home', loggedIn: true }],
    ['stays when the member wanted to be logged out everywhere', true, { url: '/login', loggedIn: true }],
    ['logs out who signs out instead', null, { url: '/login', loggedIn: false }],
    ['stays when the phone has closed the dialogue', undefined, { url: '/login', loggedIn: true }],
  ])('%s', async (_case, data, expected) => {
    const user = member(366);
    await start(user);
    // requestMFA is true because the member's own mfaEmail is 1; the one in the account is not
    // used for it.
    await vi.waitFor(() => expect(opened).toMatchObject([{ requestMFA: true, passwordExpired: true, user }]));
    // The new date has to be stored before closing. The repeated navigation then finds a password
    // of 0 days; with the old date it would be refused again.
    if (data === false) {
      const response = { password_updated_at: new Date().toISOString() };
      store.dispatch(AuthApiActions.updateUserAccountInformation({ response }));
    }
    close(data);
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect({ url: router.url, loggedIn: store.selectSignal(selectIsLoggedIn)() }).toEqual(expected);
  });
});
