/*
 * Starts a first login with the contact data and new password entered, and hands over the session
 * record it belongs to.
 */
import { createAction, props } from '@ngrx/store';
import { User } from './session.model';

export interface FirstTimeCredentials {
  email: string;
  /** Calling code, area and number joined by "|". */
  phone_number: string;
  new_password: string;
  confirm_new_password: string;
}

export const firstTimeLogin = createAction(
  '[First Time Login Page] First Time Login',
  props<{ credentials: FirstTimeCredentials; user: User }>(),
);
