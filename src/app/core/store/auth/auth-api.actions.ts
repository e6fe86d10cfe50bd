/*
 * Defines the events through which answers about sessions, profile and tools reach the store.
 * Several come in sets: a request, then a success with the new data or a failure with the refusal.
 * The session reducer copies the data of successes into its record; most such changes are dropped
 * while nobody is logged in, so a late answer cannot refill an ended session.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RegistrationForm } from './registration-page.actions';
import { InvitedTravelerAirline, NotificationSettings, User } from './session.model';
import { ThirdPartyParams } from './third-party.actions';

/**
 * The reducer replaces the whole record with `user` and sets `loggedIn`; `thirdPartyParams` is not
 * kept in the session state.
 */
export const loginSuccess = createAction(
  '[Auth/API] Login Success',
  props<{ user: User; thirdPartyParams?: ThirdPartyParams | null }>(),
);
/**
 * Ends only a session without an access token, which is what a registration leaves. A full session
 * survives it.
 */
export const loginFailure = createAction('[Auth/API] Login Failure', props<FailedResponse>());

/**
 * Counts as logged in at once. The reducer blanks both password fields before it stores the form
 * as the record.
 */
export const registerSuccess = createAction(
  '[Auth/API] Register Success',
  props<{ user: RegistrationForm }>(),
);
export const registerFailure = createAction('[Auth/API] Register Failure', props<FailedResponse>());
export const showRequiredEmailModal = createAction('[Auth/API] Required Email');

export const updateLanguageSuccess = createAction(
  '[Auth/API] Update Language Success',
  props<{ language: string }>(),
);
/**
 * Leaves the record as it is; the member's currency changes with `updateCurrencySuccess`.
 */
export const updateCurrency = createAction('[Auth/API] Update Currency', props<{ currency: string }>());
export const updateCurrencySuccess = createAction(
  '[Auth/API] Update Currency Success',
  props<{ currency: string }>(),
);
export const updateFailure = createAction('[Auth/API] Update Failure', props<FailedResponse>());

export const updateInvitedTraveler = createAction(
  '[Auth/API] Update Invited Traveler',
  props<{ travelerCode: string; employeeNumber: string; password: string }>(),
);
export const updateInvitedTravelerSuccess = createAction(
  '[Auth/API] Update Invited Traveler Success',
  props<Record<string, unknown>>(),
);
export const updateInvitedTravelerFailure = createAction(
  '[Auth/API] Update Invited Traveler Failure',
  props<FailedResponse>(),
);

export const setNotificationSettingsSuccess = createAction(
  '[Auth/API] Update Notification Settings Success',
  props<{ settings: NotificationSettings }>(),
);
export const getNotificationSettingsSuccess = createAction(
  '[Auth/API] Get Notification Settings Success',
  props<{ settings: NotificationSettings }>(),
);

/** Empties the store. When its effects run, the session is gone already. */
export const logout = createAction('[Auth/API] Logout');
/**
 * Sets `loggedIn` to false in the session reducer and leaves `user` as it stands there.
 */
export const logoutSuccess = createAction('[Auth/API] Logout Success');

export const avatarUploadSuccess = createAction(
  '[Auth/API] Upload Avatar Success',
  props<{ avatarUrl: string }>(),
);

/** Reads the session that belongs to a token and logs in with it: the common end of most login roads. */
export const reloadSSOUser = createAction(
  '[Auth/API] Reload SSO user',
  props<{ accessToken: string; thirdPartyParams?: ThirdPartyParams | null }>(),
);

export const updateUserFirstTimeLoginInFalse = createAction(
  '[Auth/API] Update User First Time Login In False',
);

/** Merges profile fields into the session record. */
export const updateUserAccountInformation = createAction(
  '[Auth/API] Update User Information',
  props<{ response: object }>(),
);
export const updateLastChangePasswordDate = createAction(
  '[Auth/API] Update Last Change Password Date',
  props<{ newLastPasswordChangeDate: Date }>(),
);
export const loadUserPreferenceLanguage = createAction('[Auth/API] load User Preference Language');

export const loadInvitedUser = createAction(
  '[Auth/API] Load Invited User',
  props<{ employeeNumber: string }>(),
);
/**
 * The first airline becomes the selected one. With an empty list the selection stays, but its
 * fields are undefined.
 */
export const loadInvitedUserSuccess = createAction(
  '[Auth/API] Load Invited User Success',
  props<{ airlines: { available_airlines: InvitedTravelerAirline[] } }>(),
);
/**
 * The refusal sits under `error` here, whereas `updateFailure` and `loginFailure` carry its fields
 * directly in the action.
 */
export const loadInvitedUserFailure = createAction(
  '[Auth/API] Load Invited User Failure',
  props<{ error: FailedResponse }>(),
);

export const loadUserTools = createAction('[Auth/API] Load User Tools', props<{ user: User }>());
/**
 * Changes rather than replaces the list: true adds a tool, false removes it, and a tool not named
 * stays. So ['listing'] with { listing: false, ticketing: true } becomes ['ticketing'].
 */
export const loadUserToolsSuccess = createAction(
  '[Auth/API] Load User Tools Success',
  props<{ tools: Record<string, boolean> }>(),
);
export const loadUserToolsFailure = createAction(
  '[Auth/API] Load User Tools Failure',
  props<{ error: FailedResponse }>(),
);
