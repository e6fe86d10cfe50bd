import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { MemberSettingsEffects } from '@app/account/member/member-settings.effects';
import { PromoCodeEffects } from '@app/account/registration/promo-code.effects';
import { RegistrationEffects } from '@app/account/registration/registration.effects';
import { interceptors } from '@app/core/http/interceptors';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { environment } from '@app/core/settings/environment';
import {
  AuthApiActions,
  LoginPageActions,
  ProfileSettingsActions,
  RegistrationPageActions,
} from '@app/core/store/auth/auth.actions';
import { authReducers, AuthState } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { AuthEffects } from './auth.effects';
import { SessionEffects } from './session.effects';

@Component({ template: '' })
class Page {}

const session = (name: string, fields: Partial<User> = {}): User => ({
  access_token: `token-of-${name}`,
  member: { id: 1, employee_number: name, airline_code: 'NV', first_name: name, last_name: '<b>Moreau' },
  account: { employeeNumber: name, airlineCode: 'NV', homePhone: '1|213|3734253' },
  ...fields,
});
const credentials = { airline: 'Norvane Air', employee_number: 'ana', password: 'secret' };

let store: Store<{ auth: AuthState }>;
let backend: HttpTestingController;
let router: Router;
let state: AuthState;
let types: string[];
/** Of the last login or registration. */
let refusal: unknown;
const analytics = {
  logEvent: vi.fn(),
  logFirebaseSessionEvent: vi.fn(),
  introduce: vi.fn(),
};
const alerts = { showAlertOk: vi.fn() };

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors(interceptors)),
      provideHttpClientTesting(),
      provideRouter([{ path: '**', component: Page }]),
      provideStore({}, { metaReducers: [logoutMetaReducer] }),
      provideState('auth', authReducers),
      provideState('shared', sharedReducers),
      provideEffects(
        AuthEffects,
        SessionEffects,
        RegistrationEffects,
        MemberSettingsEffects,
        PromoCodeEffects,
      ),
      provideTranslateService(),
      { provide: AnalyticsService, useValue: analytics },
      { provide: AlertHelper, useValue: alerts },
    ],
  });
  store = TestBed.inject(Store);
  backend = TestBed.inject(HttpTestingController);
  router = TestBed.inject(Router);
  types = [];
  store.subscribe(({ auth }) => (state = auth));
  refusal = undefined;
  TestBed.inject(Actions).subscribe(({ type }) => types.push(type));
  TestBed.inject(Actions)
    .pipe(ofType(AuthApiActions.loginFailure, AuthApiActions.registerFailure))
    .subscribe(({ error }) => (refusal = error));
});

afterEach(() => {
  vi.clearAllMocks();
  localStorage.clear();
});

const asked = (path: string) => backend.expectOne(({ url }) => url === environment.apiUrl + path);
const refuse = (request: TestRequest, body: object = {}, status = 422) =>
  request.flush(body, { status, statusText: 'refused' });

function logIn(user: User, thirdPartyParams = null as never) {
  store.dispatch(LoginPageActions.login({ credentials, thirdPartyParams }));
  asked('/api/v1/sessions').flush(user);
}

/** Where the app is once all that was started has ended. */
async function page() {
  await vi.waitFor(() => expect(router.currentNavigation()).toBeNull());
  return router.url;
}

describe('a login', () => {
  it.each<[string, Partial<User>]>([
    ['verify_account', { member: { confirmed: false }, generic_user: true }],
    ['generic_user_error', { member: { confirmed: true }, generic_user: true, is_admin: true }],
    ['white_label_invalid_login_creds', { is_admin: true }],
  ])('is refused with %s', async (error_description, fields) => {
    logIn(session('ana', fields));
    expect(refusal).toEqual({ error_description });
    expect(state.auth.loggedIn).toBe(false);
    expect(await page()).toBe('/');
  });

  it.each<[string, Partial<User>]>([
    ['/tabs', {}],
    ['/first-time-login', { first_time_login: true }],
    ['/select-user', { first_time_login: true, call_center_admin: true }],
  ])('leads to %s', async (url, fields) => {
    logIn(session('ana', fields));
    expect(state.auth).toMatchObject({ loggedIn: true, user: { access_token: 'token-of-ana' } });
    expect(await page()).toBe(url);
  });

  it.each([null, {}, [], { access_token: 'token', member: null, account: {} }])(
    'fails when its answer is %j',
    async (answer) => {
      logIn(answer as unknown as User);
      expect(refusal).toBeNull();
      expect(state.auth.loggedIn).toBe(false);
      expect(await page()).toBe('/');
    },
  );

  it('keeps the form in which its failure came, and tells analytics no more than the code', () => {
    const body = { error_code: 'InvalidLogin', error_description: 'No.', login_attempts: 3 };
    const failed = { status: 422, error: body };

    store.dispatch(LoginPageActions.login({ credentials }));
    refuse(asked('/api/v1/sessions'), body);
    expect(refusal).toEqual(body);

    store.dispatch(LoginPageActions.ssoLogin({ ssoToken: 'secret' }));
    refuse(asked('/sso/token-info.json'), body);
    expect(refusal).toMatchObject(failed);

    store.dispatch(AuthApiActions.reloadSSOUser({ accessToken: 'secret' }));
    refuse(asked('/api/v1/sessions/show'), body);
    expect(refusal).toMatchObject(failed);

    const event = { success: false, message: '422 InvalidLogin' };
    expect(analytics.logEvent.mock.calls).toEqual([
      ['login_error', { method: 'Email', ...event }],
      ['login_error', { method: 'SSO', ...event }],
    ]);
  });

  it('is followed by what the member needs, in order', () => {
    localStorage.setItem('promo_code', 'SUN');
    const tools = ['ticketing_invited'];
    logIn(session('ana', { tools }), { platform: 'Google', token: 'secret' } as never);

    expect(types.slice(types.indexOf('[Auth/API] Login Success') + 1)).toEqual([
      '[Third Party] Connect',
      '[Auth/API] Load Invited User',
      '[App Config] Get App Config',
      '[Feature Flags] Load Feature Flags',
      '[Auth/API] load User Preference Language',
      '[Forgot Password] Reset Attempts',
      '[Gamification] Load Active Campaigns',
      '[Gamification] Get Statistics',
      '[Auth/API] Load User Tools',
      '[Promo Code] Redeem Promo Code',
    ]);
  });

  it('opens a shared itinerary before anything else', async () => {
    localStorage.setItem('share_code', 'A;B');
    logIn(session('ana', { first_time_login: true }));
    expect(await page()).toBe('/trips/hotels/share-itinerary;shareCode=A%3BB');
  });

  it.each([
    ['1|213|3734253', 'true'],
    ['1|000|0000000', 'false'],
    ['||', 'false'],
    [undefined, 'false'],
  ])('notes whether %s is a phone', async (homePhone, valid) => {
    logIn(session('ana', { account: { homePhone } }));
    // Until the parser is there, nobody may take the number for a phone.
    expect(localStorage.getItem('dontAskAgain')).toBe('false');
    await vi.dynamicImportSettled();
    await vi.waitFor(() => expect(localStorage.getItem('dontAskAgain')).toBe(valid));
  });
});

describe('the reload of a session', () => {
  const reload = (user: User) => {
    store.dispatch(AuthApiActions.reloadSSOUser({ accessToken: 'new' }));
    const request = asked('/api/v1/sessions/show');
    expect(request.request.headers.get('Authorization')).toBe('Token token=new');
    request.flush(user);
  };

  it('leads to the tabs, and first-time members on to their own page', async () => {
    reload(session('ana'));
    expect(await page()).toBe('/tabs');
    reload(session('ana', { first_time_login: true }));
    expect(await page()).toBe('/first-time-login');
  });

  it('gives a call-center operator the picked employee, who is named', async () => {
    logIn(session('carla', { call_center_admin: true }));
    store.dispatch(AuthApiActions.reloadSSOUser({ accessToken: 'picked' }));
    asked('/api/v1/sessions/show').flush(session('ana', { call_center_admin: true }));
    expect(state.auth.user?.member.employee_number).toBe('ana');
    expect(alerts.showAlertOk).toHaveBeenCalledWith(
      'select_user.logged_in_as <b>ana (NV)</b><br><b>ana, &lt;b&gt;Moreau</b>',
      'notice',
    );
    expect(await page()).toBe('/tabs');
  });
});

describe('a logout', () => {
  it('happens at once; what the API says to it later changes nothing', async () => {
    logIn(session('ana'));
    await page();
    ['share_code', 'promo_code', 'dontAskAgain', 'open_orders'].forEach((key) =>
      localStorage.setItem(key, 'of ana'),
    );
    types = [];

    store.dispatch(AuthApiActions.logout());
    const request = asked('/api/v1/sessions/1.json');
    expect(request.request.method).toBe('DELETE');
    expect(request.request.headers.get('Authorization')).toBe('Token token=token-of-ana');
    expect(types).toEqual([
      '[Auth/API] Logout',
      '[UTM Params] UTM Parmas Clear',
      '[Auth/API] Logout Success',
    ]);
    expect(localStorage.length).toBe(0);
    expect(await page()).toBe('/');

    logIn(session('ben'));
    expect(await page()).toBe('/tabs');
    refuse(request, {}, 403);
    expect(state.auth).toMatchObject({ loggedIn: true, user: { access_token: 'token-of-ben' } });
    expect(await page()).toBe('/tabs');
  });

  it('reaches the other windows, which leave the API and what is stored to the one that caused it', async () => {
    logIn(session('ana'));
    await page();
    localStorage.setItem('share_code', 'of ben');
    const isOurs = vi.spyOn(stateMirror, 'isOurs').mockReturnValue(true);
    window.dispatchEvent(new Event('storage'));
    expect(state.auth.loggedIn).toBe(true);

    isOurs.mockReturnValue(false);
    window.dispatchEvent(new Event('storage'));
    expect(state.auth).toMatchObject({ loggedIn: false, user: { member: {} } });
    expect(await page()).toBe('/');
    backend.expectNone(({ method }) => method === 'DELETE');
    expect(localStorage.getItem('share_code')).toBe('of ben');
    isOurs.mockRestore();
  });

  it('is not undone by a login that was still on its way', () => {
    store.dispatch(AuthApiActions.reloadSSOUser({ accessToken: 'late' }));
    store.dispatch(LoginPageActions.login({ credentials }));
    store.dispatch(AuthApiActions.logout());
    expect(asked('/api/v1/sessions').cancelled).toBe(true);
    expect(asked('/api/v1/sessions/show').cancelled).toBe(true);
  });
});

describe('a promotion code', () => {
  it.each<[string, string | null, (request: TestRequest) => void]>([
    ['it was redeemed', null, (request) => request.flush({ success: true })],
    ['it was refused', null, (request) => refuse(request, { message: 'You have used this code already.' })],
    ['a server on the way has answered', 'SUN', (request) => refuse(request, {}, 500)],
    ['the network was lost', 'SUN', (request) => request.error(new ProgressEvent('error'))],
  ])('is redeemed at the first login, and when %s, is then %s', (_end, left, answer) => {
    localStorage.setItem('promo_code', 'SUN');
    logIn(session('ana'));
    const request = asked('/api/v1/credits_promotion_code');
    expect(request.request.body).toEqual({ code: 'SUN' });
    answer(request);
    expect(localStorage.getItem('promo_code')).toBe(left);
  });
});

describe('a registration', () => {
  const form = { airline_code: 'nv', employee_number: 'ana', email: 'ana@nv.example', password: 'secret' };
  const register = (member: object, fields = {}) => {
    store.dispatch(RegistrationPageActions.register({ credentials: { ...form, ...fields } }));
    asked('/api/v1/members').flush({ member: { id: 7, airline: 'nv', ...member } });
  };

  it('logs a confirmed member in; if that fails, there is no session', async () => {
    register({ confirmed_at: '2027-01-01' });
    const login = asked('/api/v1/sessions');
    expect(login.request.body).toEqual({ ...form, remember_me: '1' });
    expect(state.auth.loggedIn).toBe(true);

    refuse(login);
    expect(state.auth).toMatchObject({ loggedIn: false, user: { member: {} } });
    expect(JSON.stringify(state)).not.toContain('secret');
    await vi.waitFor(() =>
      expect(analytics.logEvent).toHaveBeenCalledWith('sign_up', expect.objectContaining({ success: true })),
    );
  });

  it('sends others to their mail first', async () => {
    register({});
    expect(await page()).toBe('/login');
    expect(alerts.showAlertOk).toHaveBeenCalledWith(
      'registration.confirm_first',
      'registration.confirm_header',
    );
    backend.expectNone(({ url }) => url.endsWith('/sessions'));
  });

  it('links an invited traveler, confirmed or not', () => {
    register({}, { traveler_code: 'T/1' });
    expect(asked('/api/v1/rms_travelers/add_member/T%2F1').request.body).toEqual({
      password: 'secret',
      employeeNumber: 'ana',
    });
    asked('/api/v1/sessions');
  });

  it('keeps what the API says against it', () => {
    const body = { error_code: 'InvalidRegistration', error_description: 'ana@nv.example is taken.' };
    store.dispatch(RegistrationPageActions.register({ credentials: form }));
    refuse(asked('/api/v1/members'), body);
    expect(refusal).toEqual(body);
    expect(JSON.stringify(analytics.logEvent.mock.calls)).not.toContain('ana');
  });
});

describe('the session record', () => {
  it.each<[object, Partial<User>]>([
    [{ cobus_admin: { employeeNumber: 'ana', airlineCode: 'NV' } }, {}],
    [
      { cobus_admin: { employeeNumber: 'eve', airlineCode: '100' } },
      { account: { employeeNumber: 'eve', airlineCode: '100' } },
    ],
    [
      { ticketing_invited: { employeeNumber: 'eve' } },
      { account: { employeeNumber: 'eve', airlineCode: '100' }, tools: ['ticketing_invited'] },
    ],
  ])('asks for the tools by %o', (tools, fields) => {
    logIn(session('ana', fields));
    const request = asked('/general/user-tools');
    expect(request.request.body).toEqual({ tools });
    request.flush({ listing: true });
    expect(state.auth.user?.tools).toContain('listing');
  });

  it.each([[[]], [{}], [null]])('takes the language from the answer, and English from %j', (answer) => {
    logIn(session('ana'));
    const preferences = '/api/v1/ups_user_preferences';
    asked(preferences).flush({ language: 'es' });
    expect(state.auth.user?.member.lang).toBe('es');

    store.dispatch(ProfileSettingsActions.language({ language: 'fr' }));
    asked(preferences).flush(answer);
    expect(state.auth.user?.member.lang).toBe('en');
  });
});
