/*
 * Keeps the state of five administration requests: a pending flag and the latest answer for each,
 * and one error for all. `follow` makes the three cases of a request, and `createReducer` joins
 * them with the two clearing actions. The name of a field is the key both of its flag in `pending`
 * and of its answer, so the two must stay alike.
 */
import { Action, createReducer, on, ReducerTypes } from '@ngrx/store';
import { AnyCreator } from '@app/core/store/any-creator';
import { SearchFormConfig } from '@app/flights/search/flight-search.model';
import * as CobusAdminActions from './cobus-admin.actions';

/** All five requests share one error. */
export interface CobusAdminState {
  /**
   * Null after the start or success of whichever request came last, so a second request wipes the
   * failure of the first. Its type is open because a failed validation has another shape than a
   * failed response.
   */
  error: unknown;
  /**
   * Separate flags let several requests run side by side.
   */
  pending: {
    reasonsForTravel: boolean;
    employeeValidation: boolean;
    authorizationPage: boolean;
    createAuthorization: boolean;
    cobusSearchFormConfig: boolean;
  };
  /**
   * Null until the first success. A new request or a failure keeps the earlier answer, so look at
   * the flag and the error too.
   */
  authorizationPage: object | null;
  /**
   * Starts as an empty list, so "not asked yet" and "none found" look the same.
   */
  reasonsForTravel: object[];
  employeeValidation: object | null;
  createAuthorization: object | null;
  cobusSearchFormConfig: SearchFormConfig | null;
}

const initialState: CobusAdminState = {
  error: null,
  pending: {
    reasonsForTravel: false,
    employeeValidation: false,
    authorizationPage: false,
    createAuthorization: false,
    cobusSearchFormConfig: false,
  },
  authorizationPage: null,
  reasonsForTravel: [],
  employeeValidation: null,
  createAuthorization: null,
  cobusSearchFormConfig: null,
};

/** A request raises the flag of its field, and its answer goes there. */
function follow<Field extends keyof CobusAdminState['pending'], Success extends AnyCreator>(
  field: Field,
  request: AnyCreator,
  success: Success,
  failure: AnyCreator,
  answer: (action: ReturnType<Success>) => CobusAdminState[Field],
): ReducerTypes<CobusAdminState, readonly AnyCreator[]>[] {
  // Copies `pending` as well as the state, since NgRx state must not be changed in place. With
  // `employeeValidation` under way, raising `reasonsForTravel` leaves both true.
  const flagged = (state: CobusAdminState, isPending: boolean) => ({
    ...state,
    pending: { ...state.pending, [field]: isPending },
  });
  // For `reasonsForTravel`: the request sets its flag and clears the error, a success with two
  // reasons lowers the flag and stores both, and a failure lowers it, sets the error and keeps the
  // old list.
  return [
    on(request, (state: CobusAdminState) => ({ ...flagged(state, true), error: null })),
    on(success, (state: CobusAdminState, action: Action) => ({
      ...flagged(state, false),
      error: null,
      [field]: answer(action as ReturnType<Success>),
    })),
    on(failure, (state: CobusAdminState, { error }: Action & { error?: unknown }) => ({
      ...flagged(state, false),
      error,
    })),
  ];
}

export const cobusAdminReducer = createReducer(
  initialState,
  ...follow(
    'reasonsForTravel',
    CobusAdminActions.searchReasonsForTravel,
    CobusAdminActions.searchReasonsForTravelSuccess,
    CobusAdminActions.SearchReasonsForTravelFailure,
    ({ reasonsForTravel }) => reasonsForTravel,
  ),
  ...follow(
    'employeeValidation',
    CobusAdminActions.validateEmployee,
    CobusAdminActions.validateEmployeeSuccess,
    CobusAdminActions.validateEmployeeFailure,
    ({ data }) => data,
  ),
  ...follow(
    'authorizationPage',
    CobusAdminActions.LoadAuthorizationPage,
    CobusAdminActions.LoadAuthorizationPageSuccess,
    CobusAdminActions.LoadAuthorizationPageFailure,
    ({ data }) => data,
  ),
  ...follow(
    'createAuthorization',
    CobusAdminActions.CreateAuthorization,
    CobusAdminActions.CreateAuthorizationSuccess,
    CobusAdminActions.CreateAuthorizationFailure,
    ({ data }) => data,
  ),
  ...follow(
    'cobusSearchFormConfig',
    CobusAdminActions.GetCobusSearchFormConfig,
    CobusAdminActions.GetCobusSearchFormConfigSuccess,
    CobusAdminActions.GetCobusSearchFormConfigFailure,
    ({ data }) => data,
  ),
  on(CobusAdminActions.clearErrors, (state) => ({ ...state, error: null })),
  on(CobusAdminActions.clearState, () => initialState),
);
