import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

/** An employee as the airline knows them. */
export interface Employee {
  employeeNumber: string;
  airlineCode: string;
  organizationId: string;
}

/** What only the employee can tell. */
export interface EmployeeProof extends Employee {
  firstName: string;
  lastName: string;
  /** YYYY-MM-DD. */
  hireDate: string;
}

/** Whether the employee may have an account, and needs one. */
export interface EmployeeValidation {
  valid?: boolean;
  /** There is a password already. */
  ftl?: boolean;
}

export const validateAccount = createAction(
  '[Validate Account] Validate Account',
  props<{ credentials: EmployeeProof }>(),
);
export const validateAccountFailure = createAction(
  '[Validate Account] Validate Account Failure',
  props<{ error: FailedResponse }>(),
);

export const validateUser = createAction(
  '[Validate Account] Validate User',
  props<{ credentials: Employee }>(),
);
export const validateUserSuccess = createAction(
  '[Validate Account] Validate User Success',
  props<{ response: EmployeeValidation }>(),
);
export const validateUserFailure = createAction(
  '[Validate Account] Validate User Failure',
  props<{ error: FailedResponse }>(),
);
