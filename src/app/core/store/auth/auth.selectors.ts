import { createFeatureSelector, createSelector } from '@ngrx/store';
import { AuthState } from './auth.reducer';

const selectAuth = createFeatureSelector<AuthState>('auth');

export const selectSessionState = createSelector(selectAuth, ({ auth }) => auth);
/** The session record. After a logout it holds the member's language alone. */
export const selectUser = createSelector(selectSessionState, ({ user }) => user);
/** The session record while somebody is logged in. */
export const selectCurrentSession = createSelector(selectSessionState, ({ loggedIn, user }) =>
  loggedIn ? user : null,
);
export const selectIsLoggedIn = createSelector(selectSessionState, ({ loggedIn }) => loggedIn);
export const selectUserSettings = createSelector(selectSessionState, ({ settings }) => settings);
export const selectVerifyLastPasswordChange = createSelector(
  selectSessionState,
  (session) => session.verifyLastPasswordChange,
);
export const selectSessionPending = createSelector(selectSessionState, ({ pending }) => pending);
export const selectSessionSuccess = createSelector(selectSessionState, ({ success }) => success);

const noTools: string[] = [];
export const selectUserTools = createSelector(selectUser, (user) => user?.tools ?? noTools);
export const selectInvitedTravelerInfo = createSelector(selectUser, (user) => user?.invitedTravelerInfo);

export const selectMember = createSelector(selectUser, (user) => user?.member);
export const selectMemberCurrency = createSelector(selectMember, (member) => member?.currency);

export const selectAccount = createSelector(selectUser, (user) => user?.account);
export const selectAccountFirstName = createSelector(selectAccount, (account) => account?.firstName ?? '');
export const selectAccountAirlineCode = createSelector(
  selectAccount,
  (account) => account?.airlineCode ?? '',
);
export const selectIsFraudRestricted = createSelector(selectAccount, (account) => account?.restricted);

const selectLoginPage = createSelector(selectAuth, ({ loginPage }) => loginPage);
export const selectLoginError = createSelector(selectLoginPage, ({ error }) => error);
export const selectLoginPending = createSelector(selectLoginPage, ({ pending }) => pending);

const selectRegistrationPage = createSelector(selectAuth, ({ registrationPage }) => registrationPage);
export const selectRegistrationError = createSelector(selectRegistrationPage, ({ error }) => error);
export const selectRegistrationPending = createSelector(selectRegistrationPage, ({ pending }) => pending);
export const selectShowRegistrationConfirmation = createSelector(
  selectRegistrationPage,
  ({ showConfirmation }) => showConfirmation,
);

const selectThirdParty = createSelector(selectAuth, ({ thirdParty }) => thirdParty);
export const selectThirdPartyPending = createSelector(selectThirdParty, ({ pending }) => pending);
export const selectThirdPartyError = createSelector(selectThirdParty, ({ error }) => error);

const selectFirstTimeLogin = createSelector(selectAuth, ({ firstTimeLoginPage }) => firstTimeLoginPage);
export const selectFirstTimeLoginPending = createSelector(selectFirstTimeLogin, ({ pending }) => pending);
export const selectFirstTimeLoginError = createSelector(selectFirstTimeLogin, ({ error }) => error);
export const selectFirstTimeLoginSuccess = createSelector(selectFirstTimeLogin, ({ success }) => success);

const selectForgotPassword = createSelector(selectAuth, ({ forgotPassword }) => forgotPassword);
export const selectForgotPasswordPending = createSelector(selectForgotPassword, ({ pending }) => pending);
export const selectForgotPasswordError = createSelector(selectForgotPassword, ({ error }) => error);
export const selectForgotPasswordResponse = createSelector(selectForgotPassword, ({ response }) => response);
export const selectForgotPasswordAttempts = createSelector(selectForgotPassword, ({ attempts }) => attempts);
export const selectVerifyOptionsPending = selectForgotPasswordPending;
export const selectVerifyOptionsError = createSelector(
  selectForgotPassword,
  ({ verifyOptionsError }) => verifyOptionsError,
);
export const selectVerifyOptionsResponse = createSelector(
  selectForgotPassword,
  ({ verifyOptionsResponse }) => verifyOptionsResponse,
);

const selectSelectUserPage = createSelector(selectAuth, ({ selectUserPage }) => selectUserPage);
export const selectSelectUserPending = createSelector(selectSelectUserPage, ({ pending }) => pending);
export const selectSelectUserError = createSelector(selectSelectUserPage, ({ error }) => error);

const selectResetPassword = createSelector(selectAuth, ({ resetPassword }) => resetPassword);
export const selectResetPasswordPending = createSelector(selectResetPassword, ({ pending }) => pending);
export const selectResetPasswordError = createSelector(selectResetPassword, ({ error }) => error);
export const selectResetPasswordResponse = createSelector(selectResetPassword, ({ response }) => response);
export const selectValidateCodeResetPasswordSuccess = createSelector(selectResetPassword, ({ h }) => h);
export const selectValidateCodeResetPasswordFailure = selectResetPasswordError;

const selectPromoCode = createSelector(selectAuth, ({ promoCode }) => promoCode);
export const selectPromoCodeInviteCode = createSelector(selectPromoCode, ({ invite_code }) => invite_code);
export const selectPromoCodeError = createSelector(selectPromoCode, ({ error }) => error);

const selectValidateAccount = createSelector(selectAuth, ({ validateAccount }) => validateAccount);
export const selectValidateAccountPending = createSelector(selectValidateAccount, ({ pending }) => pending);
export const selectValidateAccountError = createSelector(selectValidateAccount, ({ error }) => error);
export const selectValidateAccountResponse = createSelector(
  selectValidateAccount,
  ({ response }) => response,
);
