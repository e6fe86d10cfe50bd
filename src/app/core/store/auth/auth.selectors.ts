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
export const selectAccountAirlineCode = createSelector(
  selectAccount,
  (account) => account?.airlineCode ?? '',
);
export const selectIsFraudRestricted = createSelector(selectAccount, (account) => account?.restricted);

export const selectShowRegistrationConfirmation = field('registrationPage', 'showConfirmation');

export const selectForgotPasswordAttempts = field('forgotPassword', 'attempts');
