/*
 * Defines the messages by which company travel is administered through the store. Five requests
 * each have an action that starts them, one for success and one for failure, and two further
 * actions clear what is left behind. The reducer beside it turns them into pending flags, stored
 * answers and one shared error.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { SearchFormConfig } from '@app/flights/search/flight-search.model';
import { EmployeeValidationError } from './authorization.model';

/**
 * Used by four of the five failures. `validateEmployeeFailure` carries a validation error instead,
 * but under the same name `error`, where the reducer looks for it.
 */
interface Failed {
  error: FailedResponse;
}

export const searchReasonsForTravel = createAction(
  '[Cobus Admin] Search Reasons For Travel',
  props<{ params: { employeeAirlineCode: string; employeeNumber: string } }>(),
);
/**
 * Its answer lies under `reasonsForTravel`, while the other four successes use `data`, so the
 * reducer needs a different picker here.
 */
export const searchReasonsForTravelSuccess = createAction(
  '[Cobus Admin] Search Reasons For Travel Success',
  props<{ reasonsForTravel: object[] }>(),
);
export const SearchReasonsForTravelFailure = createAction(
  '[Cobus Admin] Search Reasons For Travel Failure',
  props<Failed>(),
);

export const validateEmployee = createAction(
  '[Cobus Admin] Validate Employee',
  props<{
    params: {
      transportingAirlineCode: string;
      employeeAirlineCode: string;
      employeeNumber: string;
      reasonForTravelCode: string;
    };
  }>(),
);
export const validateEmployeeSuccess = createAction(
  '[Cobus Admin] Validate Employee Success',
  props<{ data: object }>(),
);
export const validateEmployeeFailure = createAction(
  '[Cobus Admin] Validate Employee Failure',
  props<{ error: EmployeeValidationError }>(),
);

export const LoadAuthorizationPage = createAction(
  '[Cobus Admin] Load Authorization Page',
  props<{ params: { email: string; title: string; dateOfHire: string } }>(),
);
/**
 * The reducer has no case for this one: it raises no pending flag and leaves the last error as it
 * was.
 */
export const loadAuthorizationNoValidatedEmployeePage = createAction(
  '[Cobus Admin] Load Authorization No Validated Employee Page',
  props<{ params: object }>(),
);
export const LoadAuthorizationPageSuccess = createAction(
  '[Cobus Admin] Load Authorization Page Success',
  props<{ data: object }>(),
);
export const LoadAuthorizationPageFailure = createAction(
  '[Cobus Admin] Load Authorization Page Failure',
  props<Failed>(),
);

export const CreateAuthorization = createAction(
  '[Cobus Admin] Create Authorization',
  props<{ payload: object }>(),
);
export const CreateAuthorizationSuccess = createAction(
  '[Cobus Admin] Create Authorization Success',
  props<{ data: object }>(),
);
export const CreateAuthorizationFailure = createAction(
  '[Cobus Admin] Create Authorization Failure',
  props<Failed>(),
);

export const GetCobusSearchFormConfig = createAction(
  '[Cobus Admin] Get Cobus SearchForm Config',
  props<{ payload: { employeeAirline: string; userName: string; authorization: string } }>(),
);
export const GetCobusSearchFormConfigSuccess = createAction(
  '[Cobus Admin] Get Cobus SearchForm Config Success',
  props<{ data: SearchFormConfig }>(),
);
export const GetCobusSearchFormConfigFailure = createAction(
  '[Cobus Admin] Get Cobus SearchForm ConfigFailure',
  props<Failed>(),
);

/**
 * Removes only the shared error. Answers and pending flags stay.
 */
export const clearErrors = createAction('[Cobus Admin] Clear Errors');
/**
 * Puts everything back to the start, flags included. The reducer still stores the answer of a
 * request that was under way at that moment, as it doesn't check whether one is pending.
 */
export const clearState = createAction('[Cobus Admin] Clear State');
