/*
 * Declares the events by which employee validation, authorization pages, authorizations and their
 * search form data pass through the store. Each request has a success and a failure action, and
 * CobusAdminEffects turns some successes into the next request. Validation leads to one of two
 * page requests, which share their outcome actions, and a created authorization leads to the
 * request for its form data.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import {
  CobusAdminReasonsForTravel,
  CobusAuthorizationCreated,
  CobusAuthorizationPage,
  CobusAuthorizationRequest,
  CobusEmployeeValidation,
  CreatedSearchForm,
  EmployeeQuery,
} from './cobus-admin.model';

export const searchReasonsForTravel = createAction(
  '[Cobus Admin] Search Reasons For Travel',
  props<{ params: { employeeAirlineCode: string; employeeNumber: string } }>(),
);
/**
 * Carries the answer as it came, including the switches that can fix the administrator to
 * themselves.
 */
export const searchReasonsForTravelSuccess = createAction(
  '[Cobus Admin] Search Reasons For Travel Success',
  props<{ reasonsForTravel: CobusAdminReasonsForTravel }>(),
);
export const SearchReasonsForTravelFailure = createAction(
  '[Cobus Admin] Search Reasons For Travel Failure',
  props<FailedResponse>(),
);

/** Leads on to the authorization page of the employee. */
export const validateEmployee = createAction(
  '[Cobus Admin] Validate Employee',
  props<{ params: EmployeeQuery }>(),
);
/**
 * The query travels along with the answer, because the page of a not validated employee is
 * requested with it.
 */
export const validateEmployeeSuccess = createAction(
  '[Cobus Admin] Validate Employee Success',
  props<{ data: CobusEmployeeValidation; params: EmployeeQuery }>(),
);
/** `key` names what the member reads. */
export const validateEmployeeFailure = createAction(
  '[Cobus Admin] Validate Employee Failure',
  props<FailedResponse & { key: string }>(),
);

/**
 * For a validated employee: the title is filled with the passenger type from the validation.
 */
export const LoadAuthorizationPage = createAction(
  '[Cobus Admin] Load Authorization Page',
  props<{ params: { email: string; title: string; dateOfHire: string } }>(),
);
/**
 * For an employee the API knows little of; it is asked for by the original query, not by e-mail
 * and date of hire.
 */
export const loadAuthorizationNoValidatedEmployeePage = createAction(
  '[Cobus Admin] Load Authorization No Validated Employee Page',
  props<{ params: EmployeeQuery }>(),
);
/**
 * Answers both page requests, so a listener can't tell from it which one was made.
 */
export const LoadAuthorizationPageSuccess = createAction(
  '[Cobus Admin] Load Authorization Page Success',
  props<{ data: CobusAuthorizationPage }>(),
);
export const LoadAuthorizationPageFailure = createAction(
  '[Cobus Admin] Load Authorization Page Failure',
  props<FailedResponse>(),
);

/** Leads on to the form data of a search under it. */
export const CreateAuthorization = createAction(
  '[Cobus Admin] Create Authorization',
  props<{ payload: CobusAuthorizationRequest }>(),
);
/**
 * Its hash and employee number become the payload of the next request.
 */
export const CreateAuthorizationSuccess = createAction(
  '[Cobus Admin] Create Authorization Success',
  props<{ data: CobusAuthorizationCreated }>(),
);
export const CreateAuthorizationFailure = createAction(
  '[Cobus Admin] Create Authorization Failure',
  props<FailedResponse>(),
);

/**
 * The authorization is the hash of the one created before, so this can't come first.
 */
export const GetCobusSearchFormConfig = createAction(
  '[Cobus Admin] Get Cobus SearchForm Config',
  props<{ payload: { employeeAirline: string; userName: string; authorization: string } }>(),
);
export const GetCobusSearchFormConfigSuccess = createAction(
  '[Cobus Admin] Get Cobus SearchForm Config Success',
  props<{ data: CreatedSearchForm }>(),
);
export const GetCobusSearchFormConfigFailure = createAction(
  '[Cobus Admin] Get Cobus SearchForm ConfigFailure',
  props<FailedResponse>(),
);
