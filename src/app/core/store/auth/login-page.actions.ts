/*
 * Starts a login by credentials, by a platform's token or by a single-sign-on token, and lets the
 * registration notice be put away. The session changes only with the API actions that follow.
 */
import { createAction, props } from '@ngrx/store';
import { ThirdPartyParams, ThirdPartyToken } from './third-party.actions';

export const login = createAction(
  '[Login Page] Login',
  props<{ credentials: object; thirdPartyParams?: ThirdPartyParams | null }>(),
);
export const showRegistrationConfirm = createAction('[Login Page] Show Registration Confirm');
export const loginThirdParty = createAction(
  '[Third Party] Login',
  props<{ authToken: ThirdPartyToken; platform: string }>(),
);
export const ssoLogin = createAction('[Login Page] Sso Login', props<{ ssoToken: string }>());
