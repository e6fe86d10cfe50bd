/*
 * Checks the helper and the effects for social accounts. The helper runs against stubbed sign-in
 * plugins; the effects run in a real store with the auth reducers and `ProfileEffects`, so only
 * the HTTP backend and the analytics are replaced. Each effects test dispatches an action, answers
 * the requests that follow, and compares the recorded actions. Answers are flushed synchronously,
 * so the results can be read on the next line.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ProfileEffects } from '@app/account/member/store/profile.effects';
import { SocialSignInService } from '@app/core/phone/social-sign-in.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions, LoginPageActions, ThirdPartyActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { SocialPlatform } from '@app/core/store/auth/social-platform.model';
import texts from './texts/en.json';
import { ThirdPartyEffects } from './third-party.effects';
import { ThirdPartyHelper } from './third-party.helper';

const { GOOGLE, FACEBOOK, APPLE } = SocialPlatform;

describe('the token of a platform', () => {
  const jwt = 'a.b.c';
  const names = { givenName: 'Kit', familyName: 'Arlen' };

  // Each row gives the platform, what its plugin answers, and the token expected from that. An
  // `Error` stands for a sign-in that rejects, and `Other` for a platform the helper does not
  // know.
  it.each<[SocialPlatform, object, unknown]>([
    [GOOGLE, { authentication: { idToken: jwt } }, jwt],
    [FACEBOOK, { accessToken: { token: 'f1' } }, 'f1'],
    [FACEBOOK, { accessToken: null }, undefined],
    [
      APPLE,
      { response: { identityToken: jwt, user: '7', ...names } },
      { jwt, userIdentity: '7', firstName: 'Kit', lastName: 'Arlen' },
    ],
    [
      APPLE,
      { response: { identityToken: jwt, user: '7', givenName: null } },
      { jwt, userIdentity: '7', firstName: '', lastName: '' },
    ],
    [APPLE, { response: { user: '7', ...names } }, undefined],
    [GOOGLE, new Error('cancelled'), undefined],
    ['Other' as SocialPlatform, {}, undefined],
  ])('%s answers %o', async (platform, answer, token) => {
    // One stub serves all three plugins, because the helper calls only the method of the chosen
    // platform.
    const ask = async () => {
      if (answer instanceof Error) throw answer;
      return answer;
    };
    const plugins = { google: { signIn: ask }, facebook: { login: ask }, apple: { authorize: ask } };
    TestBed.configureTestingModule({ providers: [{ provide: SocialSignInService, useValue: plugins }] });
    expect(await TestBed.inject(ThirdPartyHelper).getAuthToken(platform)).toEqual(token);
  });
});

describe('a social account', () => {
  // This spy outlives the single test, so its calls are cleared before each one; otherwise the
  // check for exactly one call would count earlier failures.
  const analytics = { logEvent: vi.fn() };
  const user: User = {
    access_token: 'token-of-ana',
    member: { id: 1 },
    account: { employeeNumber: 'ana', firstName: 'Ana' },
  };
  let store: Store;
  let backend: HttpTestingController;
  let actions: Action[];

  beforeEach(() => {
    analytics.logEvent.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideStore(),
        provideState('auth', authReducers),
        provideEffects(ThirdPartyEffects, ProfileEffects),
        provideTranslateService({ lang: 'en' }),
        { provide: AnalyticsService, useValue: analytics },
      ],
    });
    // `refused` is a key added for these tests, to show that a key sent by the API is looked up
    // and its placeholder filled.
    TestBed.inject(TranslateService).setTranslation('en', { ...texts, refused: 'Not with {{platform}}.' });
    store = TestBed.inject(Store);
    backend = TestBed.inject(HttpTestingController);
    // The member logs in before the recording starts, so this action stays out of `actions` and
    // the lists below begin with the action under test.
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    actions = [];
    TestBed.inject(Actions).subscribe((action) => actions.push(action));
  });

  // `expectOne` throws unless exactly one open request matches, so this also proves that the
  // request was sent, and sent once.
  const asked = (path: string) => backend.expectOne(environment.apiUrl + path);
  // Status 422 makes `HttpClient` fail with `body` as the `error` of the response, which is where
  // the effects look for the codes.
  const refuse = (path: string, body: object) =>
    asked(path).flush(body, { status: 422, statusText: 'refused' });
  const types = () => actions.map(({ type }) => type);

  describe('logs in', () => {
    const authenticate = '/api/v1/third_parties/authenticate';
    const logIn = (platform: SocialPlatform) =>
      store.dispatch(LoginPageActions.loginThirdParty({ authToken: 'secret', platform }));

    it.each([
      { link_account: true, thirdPartyParams: { platform: GOOGLE, token: 'secret' } },
      { link_account: false, thirdPartyParams: null },
    ])('and is linked after that: $link_account', ({ link_account, thirdPartyParams }) => {
      logIn(GOOGLE);
      const request = asked(authenticate);
      expect(request.request.body).toEqual({ token: 'secret', platform: 'google' });
      request.flush({ response: { access_token: 'new', link_account } });
      expect(actions.at(-1)).toEqual(AuthApiActions.reloadSSOUser({ accessToken: 'new', thirdPartyParams }));
    });

    // Rows without a `message` are the expired tokens that end with a null error. Facebook's
    // expired token has a message, and a network failure brings its own text.
    it.each([
      { platform: GOOGLE, error_code: 'TokenExpired' },
      { platform: APPLE, error_code: 'TokenExpired' },
      { platform: FACEBOOK, error_code: 'TokenExpired', message: 'login_page.third_parties.login_error' },
      { platform: GOOGLE, error_code: 'InvalidLogin', message: 'Invalid login credentials.' },
      {
        platform: FACEBOOK,
        error_code: 'VerifyAccount',
        error_description: 'refused',
        message: 'Not with Facebook.',
      },
      { platform: APPLE, internet_error: 'No network.', message: 'No network.' },
    ])('or fails: $platform, $error_code', ({ platform, message, ...body }) => {
      // With `platform` and `message` taken out, the rest of the row is the body of the API's
      // answer.
      logIn(platform);
      refuse(authenticate, body);
      const error = message ? expect.objectContaining({ error: body, error_description: message }) : null;
      expect(actions.at(-1)).toEqual(AuthApiActions.loginFailure({ error }));
      expect(analytics.logEvent).toHaveBeenCalledExactlyOnceWith('login_error', {
        method: platform.toLowerCase(),
        success: false,
        ...(message && { message }),
      });
    });
  });

  describe('is linked', () => {
    const connect = '/api/v1/third_parties/connect';
    const account = { first_name: 'Kit', last_name: 'Arlen', gender: 'male', picture: 'kit.jpg' };
    const link = (userInfo = user) =>
      store.dispatch(
        ThirdPartyActions.connectThirdParty({
          authToken: 'secret',
          platform: GOOGLE,
          showModalError: false,
          userInfo,
        }),
      );

    // Ana has a first name, so `Kit` is dropped; the last name, the gender as `M` and the picture
    // as `image` are new to her.
    it('and fills what the profile lacks', () => {
      link();
      asked(connect).flush({ response: { third_party_account: account } });
      const params = { platform: 'google_linked', lastName: 'Arlen', gender: 'M', image: 'kit.jpg' };
      // `updateUser` saves it again.
      for (let save = 1; save <= 2; save++) {
        // The second request exists only after the first is answered, since that success
        // dispatches `updateUser`; so each save must be flushed before the next is asked for.
        const request = asked('/profile.json');
        expect(request.request.body).toEqual(params);
        request.flush({});
      }
      expect(types()).toEqual([
        '[Third Party] Connect',
        '[Feature Flags] Add Feature Flag',
        '[Third Party] Connect Success',
        '[Auth/API] Upload Avatar Success',
        '[Profile Actions] Update User',
        '[Auth/API] Update User Information',
        '[Profile Actions] Update User Success',
      ]);
      expect(actions[1]).toHaveProperty('feature', 'google_linked');
      expect(store.selectSignal(selectUser)()).toMatchObject({
        member: { profile_image_url: 'kit.jpg' },
        account: { firstName: 'Ana', lastName: 'Arlen' },
      });
    });

    // The last row has neither code nor description, so it falls back to the general text.
    it.each([
      [{ error_code: 'TokenExpired' }, 'Your Google token has expired. Please try to login again!'],
      [{ error_description: 'refused' }, 'Not with Google.'],
      [{}, 'Invalid login credentials.'],
    ])('or not: %o', (error, error_description) => {
      link();
      refuse(connect, error);
      expect(actions.at(-1)).toMatchObject({
        type: '[Third Party] Connect Failure',
        error: { error, error_description },
        platform: GOOGLE,
        showModalError: false,
      });
    });

    // An empty account adds no fields, yet the save goes out because `params` still holds the
    // linked flag. The failure asks for the modal although `link` passed `showModalError: false`,
    // as the success action does not carry that choice.
    it('but its fields cannot be saved', () => {
      link();
      asked(connect).flush({ response: { third_party_account: {} } });
      refuse('/profile.json', { error: 'No.' });
      expect(actions.at(-1)).toEqual(
        ThirdPartyActions.connectThirdPartyFailure({
          error: { error: 'No.' },
          platform: 'google_linked',
          showModalError: true,
        }),
      );
    });
  });
});
