import { createAction, props } from '@ngrx/store';

/** What of a registration form is read here; all of it is also what the login after it sends. */
export interface RegistrationForm {
  airline_code?: string;
  employee_number?: string;
  email?: string;
  password?: string;
  remember_me?: '1';
  /** Of the traveler whom a member has registered, and who now gets an account. */
  traveler_code?: string;
}

export const register = createAction(
  '[Registration Page] Register',
  props<{ credentials: RegistrationForm }>(),
);
export const reset = createAction('[Registration Page] Reset');
