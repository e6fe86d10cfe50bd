import { ActionReducerMap, createReducer, on } from '@ngrx/store';
import { ApiError, FailedResponse } from '@app/core/http/failed-response';
import { formatPhone, getLocalPhoneNumber, Phone } from '@app/core/phone-numbers/stored-phone';
import { withoutPassport } from '@app/core/privacy/passport';
import { RequestState, requestReducer } from '../request-reducer';
import {
  AuthApiActions,
  FirstTimeLoginPageActions,
  ForgotPasswordActions,
  LoginPageActions,
  PromoCodeActions,
  RegistrationPageActions,
  ResetPasswordActions,
  ValidateAccountActions,
} from './auth.actions';
import { VerifyOptions } from './reset-password.model';
import { Member, NotificationSettings, User } from './session.model';
import { EmployeeValidation } from './validate-account.actions';

export interface AuthState {
  auth: SessionState;
  loginPage: RequestState;
  registrationPage: RegistrationPageState;
  forgotPassword: ForgotPasswordState;
  firstTimeLoginPage: RequestState<string> & { success: boolean };
  selectUserPage: RequestState<string | FailedResponse>;
  resetPassword: ResetPasswordState;
  promoCode: PromoCodeState;
  validateAccount: ValidateAccountState;
}

export interface SessionState {
  /** After a logout a record that holds the language alone. */
  user: User | null;
  loggedIn: boolean;
  settings: { notification_settings: NotificationSettings } | null;
  /** The age of the password is to be checked. */
  verifyLastPasswordChange: boolean;
  pending: boolean;
  success: boolean;
  error?: unknown;
}

export interface RegistrationPageState extends RequestState {
  showConfirmation: boolean;
}

export interface ForgotPasswordState extends RequestState {
  response: unknown;
  verifyOptionsResponse: VerifyOptions | null;
  verifyOptionsError: ApiError | null;
  /** Look-ups that found no account since the last login. */
  attempts: number;
}

export interface ResetPasswordState extends RequestState<FailedResponse> {
  response: unknown;
  /** Allows setting a new password. */
  h: string | null;
}

export interface PromoCodeState {
  error: FailedResponse | null;
  invite_code: string | null;
}

export interface ValidateAccountState extends RequestState<FailedResponse> {
  response: EmployeeValidation | null;
}

const noSession: SessionState = {
  user: null,
  loggedIn: false,
  settings: null,
  verifyLastPasswordChange: false,
  pending: false,
  success: false,
};

/** What is left of a session that has ended: the language in which the member reads. */
export function signedOut(session: SessionState | undefined): SessionState {
  const lang = session?.user?.member?.lang;
  return { ...noSession, user: { member: lang ? { lang } : {} } as User };
}

/** An answer that comes after the logout must not bring the member's data back. */
function changeUser(session: SessionState, change: (user: User) => Partial<User>): SessionState {
  const { user, loggedIn } = session;
  return user && loggedIn ? { ...session, user: { ...user, ...change(user) } } : session;
}

function changeMember(session: SessionState, change: Partial<Member>): SessionState {
  return changeUser(session, ({ member }) => ({ member: { ...member, ...change } }));
}

function mergeTools(tools: string[], changes: Record<string, boolean>): string[] {
  const kept = tools.filter((tool) => changes[tool] !== false);
  const granted = Object.keys(changes).filter((tool) => changes[tool] && !tools.includes(tool));
  return [...kept, ...granted];
}

/** Forms give a phone in parts; the record keeps it as one text. */
function withStoredPhone(fields: { homePhone?: Phone }): object {
  const { homePhone } = fields;
  return homePhone && typeof homePhone === 'object'
    ? { ...fields, homePhone: formatPhone(homePhone.country, getLocalPhoneNumber(homePhone)) }
    : fields;
}

const session = createReducer(
  noSession,
  on(AuthApiActions.loginSuccess, (state, { user }) => ({
    ...state,
    user,
    loggedIn: true,
    verifyLastPasswordChange: true,
  })),
  on(AuthApiActions.registerSuccess, (state, { user }) => ({
    ...state,
    user: { ...user, password: undefined, repeat_password: undefined } as unknown as User,
    loggedIn: true,
  })),
  // A registration counts as a session at once; without the login that follows it is none.
  on(AuthApiActions.loginFailure, (state) =>
    state.loggedIn && !state.user?.access_token ? signedOut(state) : state,
  ),
  on(AuthApiActions.logoutSuccess, (state) => ({ ...state, loggedIn: false })),
  on(AuthApiActions.updateLanguageSuccess, (state, { language }) => changeMember(state, { lang: language })),
  on(AuthApiActions.updateCurrency, (state) => ({ ...state, pending: true, success: false })),
  on(AuthApiActions.updateCurrencySuccess, (state, { currency }) => ({
    ...changeMember(state, { currency }),
    pending: false,
    success: true,
  })),
  on(AuthApiActions.updateFailure, (state) => ({ ...state, pending: false })),
  on(
    AuthApiActions.getNotificationSettingsSuccess,
    AuthApiActions.setNotificationSettingsSuccess,
    (state, { settings }) => ({ ...state, settings: { notification_settings: settings } }),
  ),
  on(AuthApiActions.avatarUploadSuccess, (state, { avatarUrl }) =>
    changeMember(state, { profile_image_url: avatarUrl }),
  ),
  on(AuthApiActions.updateUserAccountInformation, (state, { response }) => {
    const fields = withStoredPhone(response);
    return changeUser(state, ({ account, member }) => ({
      account: { ...account, ...fields },
      // The account alone has the passport. The API sends the account's record, with an id of its own. The currency of amounts is that of the session.
      member: { ...member, ...withoutPassport(fields), id: member.id, currency: member.currency },
    }));
  }),
  on(AuthApiActions.updateLastChangePasswordDate, (state, { newLastPasswordChangeDate }) => ({
    ...changeMember(state, { password_updated_at: newLastPasswordChangeDate }),
    verifyLastPasswordChange: true,
  })),
  on(AuthApiActions.updateUserFirstTimeLoginInFalse, (state) =>
    changeUser(state, () => ({ first_time_login: false })),
  ),
  on(AuthApiActions.updateInvitedTraveler, (state) => ({ ...state, error: null, pending: true })),
  on(AuthApiActions.updateInvitedTravelerSuccess, (state) => ({ ...state, error: null, pending: false })),
  on(AuthApiActions.updateInvitedTravelerFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
  })),
  on(AuthApiActions.loadInvitedUserSuccess, (state, { airlines: { available_airlines } }) => {
    const [first] = available_airlines;
    return changeUser(state, ({ invitedTravelerInfo }) => ({
      invitedTravelerInfo: {
        ...invitedTravelerInfo,
        airlinesAvailable: available_airlines,
        invitedTravelerSelected: {
          id: first?.invitedTravelerId,
          eligibleTravelerId: first?.eligibleId,
          airlineCode: first?.airline_code,
        },
      },
    }));
  }),
  on(AuthApiActions.loadUserToolsSuccess, (state, { tools }) =>
    changeUser(state, (user) => ({ tools: mergeTools(user.tools ?? [], tools) })),
  ),
);

const idle = { error: null, pending: false };
const asked = { error: null, pending: true };

const loginPage = createReducer<RequestState>(
  idle,
  on(LoginPageActions.login, LoginPageActions.loginThirdParty, LoginPageActions.ssoLogin, () => asked),
  on(AuthApiActions.loginSuccess, LoginPageActions.reset, () => idle),
  on(AuthApiActions.loginFailure, (_, { error }) => ({ error, pending: false })),
  on(LoginPageActions.clearLoginErrors, (state) => ({ ...state, error: null })),
);

const noRegistration: RegistrationPageState = { ...idle, showConfirmation: false };

const registrationPage = requestReducer(
  noRegistration,
  {
    request: RegistrationPageActions.register,
    success: AuthApiActions.registerSuccess,
    failure: AuthApiActions.registerFailure,
    asked: { error: null },
    answer: () => ({ showConfirmation: true }),
  },
  on(LoginPageActions.showRegistrationConfirm, (state) => ({ ...state, showConfirmation: false })),
  on(RegistrationPageActions.reset, () => noRegistration),
);

const passwordKnown: ForgotPasswordState = {
  ...idle,
  response: null,
  verifyOptionsResponse: null,
  verifyOptionsError: null,
  attempts: 0,
};

const forgotPassword = createReducer(
  passwordKnown,
  on(ForgotPasswordActions.resetPassword, ForgotPasswordActions.verifyOptions, (state) => ({
    ...state,
    ...asked,
  })),
  on(ForgotPasswordActions.resetPasswordSuccess, (state, { response }) => ({ ...state, ...idle, response })),
  on(ForgotPasswordActions.resetPasswordFailure, (state, { error }) => ({
    ...state,
    error: error.error,
    pending: false,
  })),
  on(ForgotPasswordActions.verifyOptionsSuccess, (state, { response }) => ({
    ...state,
    ...idle,
    // A copy, so that the same answer twice counts as two answers.
    verifyOptionsResponse: { ...response },
  })),
  on(ForgotPasswordActions.verifyOptionsFailure, (state, { error }) => ({
    ...state,
    verifyOptionsError: error.error,
    pending: false,
  })),
  on(ForgotPasswordActions.addAttempt, (state) => ({ ...state, attempts: state.attempts + 1 })),
  on(ForgotPasswordActions.resetAttempts, (state) => ({ ...state, attempts: 0 })),
  on(ForgotPasswordActions.clear, ({ attempts }) => ({ ...passwordKnown, attempts })),
);

const noFirstTimeLogin: AuthState['firstTimeLoginPage'] = { ...idle, success: false };

const firstTimeLoginPage = createReducer(
  noFirstTimeLogin,
  on(FirstTimeLoginPageActions.firstTimeLogin, (state) => ({ ...state, ...asked })),
  on(AuthApiActions.firstTimeLoginSuccess, () => ({ ...idle, success: true })),
  on(AuthApiActions.firstTimeLoginFailure, (state, { error }) => ({
    ...state,
    error: error?.error ?? null,
    pending: false,
  })),
  on(FirstTimeLoginPageActions.clear, () => noFirstTimeLogin),
);

const selectUserPage = requestReducer(idle as AuthState['selectUserPage'], {
  request: AuthApiActions.selectUser,
  success: AuthApiActions.selectUserSuccess,
  failure: AuthApiActions.selectUserFailure,
  asked: { error: null },
});

const noPasswordReset: ResetPasswordState = { ...idle, response: null, h: null };

const resetPassword = createReducer(
  noPasswordReset,
  on(
    ResetPasswordActions.validate,
    ResetPasswordActions.updatePassword,
    ResetPasswordActions.validateCodeResetPassword,
    (state) => ({ ...state, pending: true }),
  ),
  on(ResetPasswordActions.validateSuccess, (state) => ({ ...state, ...idle })),
  on(ResetPasswordActions.updatePasswordSuccess, (state, { response }) => ({ ...state, ...idle, response })),
  on(ResetPasswordActions.validateCodeResetPasswordSuccess, (state, { response }) => ({
    ...state,
    ...idle,
    h: response.h,
  })),
  on(
    ResetPasswordActions.resetPasswordFailure,
    ResetPasswordActions.validateCodeResetPasswordFailure,
    (state, { error }) => ({ ...state, error, pending: false }),
  ),
  on(ResetPasswordActions.clearResetPasswordErrors, () => noPasswordReset),
);

const noPromoCode: PromoCodeState = { error: null, invite_code: null };

const promoCode = createReducer(
  noPromoCode,
  on(PromoCodeActions.checkPromoCode, () => noPromoCode),
  on(PromoCodeActions.checkPromoCodeSuccess, (_, { response }) => ({
    error: null,
    invite_code: response.invite_code ?? null,
  })),
  on(PromoCodeActions.checkPromoCodeFailure, (state, { error }) => ({ ...state, error })),
);

const noValidation: ValidateAccountState = { ...idle, response: null };

const validateAccount = createReducer(
  noValidation,
  on(ValidateAccountActions.validateAccount, ValidateAccountActions.validateUser, () => ({
    ...asked,
    response: null,
  })),
  on(ValidateAccountActions.validateUserSuccess, (_, { response }) => ({ ...idle, response })),
  on(
    ValidateAccountActions.validateAccountFailure,
    ValidateAccountActions.validateUserFailure,
    (_, { error }) => ({ error, pending: false, response: null }),
  ),
  // A successful validation goes on as a login.
  on(AuthApiActions.loginSuccess, AuthApiActions.loginFailure, (state) => ({ ...state, pending: false })),
  on(ValidateAccountActions.clear, () => noValidation),
);

export const authReducers: ActionReducerMap<AuthState> = {
  auth: session,
  loginPage,
  registrationPage,
  forgotPassword,
  firstTimeLoginPage,
  selectUserPage,
  resetPassword,
  promoCode,
  validateAccount,
};
