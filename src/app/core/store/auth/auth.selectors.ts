import { createSelector } from '@ngrx/store';
import { featureSelectors } from '../feature-selectors';
import { AuthState } from './auth.reducer';

const { field, slice } = featureSelectors<AuthState>('auth');

export const selectSessionState = slice('auth');
/** The session record. After a logout it holds the member's language alone. */
export const selectUser = field('auth', 'user');
/** The session record while somebody is logged in. */
export const selectCurrentSession = createSelector(selectSessionState, ({ loggedIn, user }) =>
  loggedIn ? user : null,
);
export const selectIsLoggedIn = field('auth', 'loggedIn');
export const selectUserSettings = field('auth', 'settings');
export const selectVerifyLastPasswordChange = field('auth', 'verifyLastPasswordChange');
export const selectSessionPending = field('auth', 'pending');
export const selectSessionSuccess = field('auth', 'success');

const noTools: string[] = [];
export const selectUserTools = createSelector(selectUser, (user) => user?.tools ?? noTools);
export const selectInvitedTravelerInfo = createSelector(selectUser, (user) => user?.invitedTravelerInfo);
/** Goes with requests for the flights of a member who travels on the benefits of another. */
export const selectTravelerParams = createSelector(
  selectInvitedTravelerInfo,
  (info): { invited_traveler_id?: number } => {
    const id = info?.invitedTravelerSelected?.id;
    return id ? { invited_traveler_id: id } : {};
  },
);

export const selectMember = createSelector(selectUser, (user) => user?.member);
export const selectMemberCurrency = createSelector(selectMember, (member) => member?.currency);

export const selectAccount = createSelector(selectUser, (user) => user?.account);
export const selectAccountFirstName = createSelector(selectAccount, (account) => account?.firstName ?? '');
export const selectAccountAirlineCode = createSelector(
  selectAccount,
  (account) => account?.airlineCode ?? '',
);
export const selectIsFraudRestricted = createSelector(selectAccount, (account) => account?.restricted);

export const selectLoginError = field('loginPage', 'error');
export const selectLoginPending = field('loginPage', 'pending');

export const selectRegistrationError = field('registrationPage', 'error');
export const selectRegistrationPending = field('registrationPage', 'pending');
export const selectShowRegistrationConfirmation = field('registrationPage', 'showConfirmation');

export const selectFirstTimeLoginPending = field('firstTimeLoginPage', 'pending');
export const selectFirstTimeLoginError = field('firstTimeLoginPage', 'error');
export const selectFirstTimeLoginSuccess = field('firstTimeLoginPage', 'success');

export const selectForgotPasswordPending = field('forgotPassword', 'pending');
export const selectForgotPasswordError = field('forgotPassword', 'error');
export const selectForgotPasswordResponse = field('forgotPassword', 'response');
export const selectForgotPasswordAttempts = field('forgotPassword', 'attempts');
export const selectVerifyOptionsPending = selectForgotPasswordPending;
export const selectVerifyOptionsError = field('forgotPassword', 'verifyOptionsError');
export const selectVerifyOptionsResponse = field('forgotPassword', 'verifyOptionsResponse');

export const selectSelectUserPending = field('selectUserPage', 'pending');
export const selectSelectUserError = field('selectUserPage', 'error');

export const selectResetPasswordPending = field('resetPassword', 'pending');
export const selectResetPasswordError = field('resetPassword', 'error');
export const selectResetPasswordResponse = field('resetPassword', 'response');
export const selectValidateCodeResetPasswordSuccess = field('resetPassword', 'h');
export const selectValidateCodeResetPasswordFailure = selectResetPasswordError;

export const selectPromoCodeInviteCode = field('promoCode', 'invite_code');
export const selectPromoCodeError = field('promoCode', 'error');

export const selectValidateAccountPending = field('validateAccount', 'pending');
export const selectValidateAccountError = field('validateAccount', 'error');
export const selectValidateAccountResponse = field('validateAccount', 'response');
