import { Action, combineReducers } from '@ngrx/store';
import {
  AuthApiActions as Api,
  FirstTimeLoginPageActions as FirstTime,
  ForgotPasswordActions as Forgot,
  LoginPageActions as Login,
  PromoCodeActions as Promo,
  RegistrationPageActions as Registration,
  ResetPasswordActions as Reset,
  ThirdPartyActions as Social,
  ValidateAccountActions as Validate,
} from './auth.actions';
import { authReducers, AuthState, SessionState } from './auth.reducer';
import { selectAccountAirlineCode, selectUserTools } from './auth.selectors';
import { User } from './session.model';

const reducer = combineReducers(authReducers);
const after = (...actions: Action[]) =>
  actions.reduce<AuthState | undefined>(reducer, undefined) as AuthState;

const member = { id: 1, lang: 'es' };
const account = { id: 2, firstName: 'Ana' };
const user: User = { access_token: 'token', member, account, tools: ['ticketing', 'listing'] };
const login = Api.loginSuccess({ user });
const refused = { error: { error_code: 'Refused' } };

describe('the session record', () => {
  const airline = { invitedTravelerId: 3, eligibleId: 4, airline_code: 'UA' };
  const homePhone = { country: 1, area: 30, number: 555 };
  const changedOn = new Date('2027-01-01');

  it.each<[Action, Partial<User>]>([
    [Api.updateLanguageSuccess({ language: 'ru' }), { member: { ...member, lang: 'ru' } }],
    [Api.updateCurrencySuccess({ currency: 'EUR' }), { member: { ...member, currency: 'EUR' } }],
    [Api.avatarUploadSuccess({ avatarUrl: 'a.png' }), { member: { ...member, profile_image_url: 'a.png' } }],
    [
      Api.updateLastChangePasswordDate({ newLastPasswordChangeDate: changedOn }),
      { member: { ...member, password_updated_at: changedOn } },
    ],
    [Api.updateUserFirstTimeLoginInFalse(), { first_time_login: false }],
    [
      Api.updateUserAccountInformation({ response: { id: account.id, homePhone, country: 'PE' } }),
      {
        account: { ...account, country: 'PE', homePhone: '1|305|55' },
        member: { ...member, country: 'PE', homePhone: '1|305|55' } as User['member'],
      },
    ],
    [
      Api.loadUserToolsSuccess({
        tools: { cobus_admin: true, listing: false, ticketing: true, cobus: false },
      }),
      { tools: ['ticketing', 'cobus_admin'] },
    ],
    [
      Api.loadInvitedUserSuccess({ airlines: { available_airlines: [airline] } }),
      {
        invitedTravelerInfo: {
          airlinesAvailable: [airline],
          invitedTravelerSelected: { id: 3, eligibleTravelerId: 4, airlineCode: 'UA' },
        },
      },
    ],
    [
      Api.loadInvitedUserSuccess({ airlines: { available_airlines: [] } }),
      { invitedTravelerInfo: { airlinesAvailable: [], invitedTravelerSelected: {} } },
    ],
  ])('follows %o', (action, change) => {
    expect(after(login, action).auth.user).toEqual({ ...user, ...change });
    // An answer that comes after the logout brings nothing back.
    expect(after(action).auth.user).toBeNull();
  });

  it('is read without being there', () => {
    const state = { auth: after({ type: 'none' }) };
    expect([selectUserTools(state), selectAccountAirlineCode(state)]).toEqual([[], '']);
  });
});

describe('sub-states', () => {
  // Nobody reads them here.
  const credentials = {} as never;
  const params = {} as never;
  const form = { email: 'a@b.c', password: 'p', repeat_password: 'p' };
  const idle = { error: null, pending: false };
  const asked = { error: null, pending: true };
  const failed = { error: refused.error, pending: false };
  const code = Reset.validateCodeResetPasswordSuccess({ response: { h: 'hash' } });
  const unlink = Social.disconnectThirdParty({ platform: 'Google' });
  const unlinkError = { platform: 'google_linked', error: 'no' };

  const sessions: [string, Action[], Partial<SessionState>][] = [
    ['login', [login], { user, loggedIn: true, verifyLastPasswordChange: true }],
    [
      'registration',
      [Api.registerSuccess({ user: form })],
      { user: { email: 'a@b.c' } as never, loggedIn: true },
    ],
    [
      'registration whose login fails',
      [Api.registerSuccess({ user: form }), Api.loginFailure(refused)],
      { user: { member: {} } as User, loggedIn: false },
    ],
    ['failed login beside a session', [login, Api.loginFailure(refused)], { user, loggedIn: true }],
    ['currency asked', [Api.updateCurrency({ currency: 'EUR' })], { pending: true, success: false }],
    [
      'currency refused',
      [Api.updateCurrency({ currency: 'EUR' }), Api.updateFailure(refused)],
      { pending: false },
    ],
    ['invited traveler refused', [Api.updateInvitedTravelerFailure(refused)], failed],
  ];

  it.each<[keyof AuthState, string, Action[], object]>([
    ...sessions.map((row) => ['auth', ...row] as [keyof AuthState, string, Action[], object]),
    ['loginPage', 'asked again', [Api.loginFailure(refused), Login.ssoLogin({ ssoToken: 't' })], asked],
    ['loginPage', 'refused', [Login.login({ credentials }), Api.loginFailure(refused)], failed],
    ['loginPage', 'error shown', [Api.loginFailure(refused), Login.clearLoginErrors()], idle],
    ['registrationPage', 'done', [Api.registerSuccess({ user: form })], { ...idle, showConfirmation: true }],
    [
      'registrationPage',
      'confirmation shown',
      [
        Registration.register({ credentials }),
        Api.registerSuccess({ user: form }),
        Login.showRegistrationConfirm(),
      ],
      { ...idle, showConfirmation: false },
    ],
    [
      'forgotPassword',
      'refused',
      [Forgot.resetPassword({ credentials }), Forgot.resetPasswordFailure({ error: refused })],
      failed,
    ],
    [
      'forgotPassword',
      'look-up refused',
      [Forgot.verifyOptions({ credentials }), Forgot.verifyOptionsFailure({ error: refused })],
      { ...idle, verifyOptionsError: refused.error },
    ],
    [
      'forgotPassword',
      'cleared, but counting on',
      [
        Forgot.addAttempt(),
        Forgot.addAttempt(),
        Forgot.resetPasswordSuccess({ response: 1 }),
        Forgot.clear(),
      ],
      { ...idle, response: null, attempts: 2 },
    ],
    [
      'thirdParty',
      'unlinking',
      [Social.connectThirdPartySuccess({ params }), unlink],
      { ...asked, success: false },
    ],
    [
      'thirdParty',
      'unlinking refused',
      [unlink, Social.disconnectThirdPartyFailure({ error: unlinkError })],
      { error: unlinkError, pending: false, success: false },
    ],
    [
      'firstTimeLoginPage',
      'refused',
      [
        FirstTime.firstTimeLogin({ credentials, user }),
        Api.firstTimeLoginFailure({ error: { error: 'Too short' } }),
      ],
      { error: 'Too short', pending: false },
    ],
    [
      'resetPassword',
      'code accepted',
      [Reset.validateCodeResetPassword({ params }), code],
      { ...idle, h: 'hash' },
    ],
    ['resetPassword', 'cleared', [code, Reset.clearResetPasswordErrors()], { ...idle, h: null }],
    [
      'promoCode',
      'another code asked',
      [Promo.checkPromoCodeSuccess({ response: { invite_code: 'A' } }), Promo.checkPromoCode({ code: 'B' })],
      { error: null, invite_code: null },
    ],
    [
      'validateAccount',
      'refused after an answer',
      [
        Validate.validateUserSuccess({ response: { valid: true } }),
        Validate.validateAccountFailure({ error: refused }),
      ],
      { error: refused, pending: false, response: null },
    ],
  ])('%s: %s', (page, _, actions, expected) => {
    const state = after(...actions)[page];
    expect(state).toEqual({ ...state, ...expected });
  });
});
