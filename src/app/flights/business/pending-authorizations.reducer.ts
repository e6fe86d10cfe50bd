/*
 * Keeps the pending trips in the store, beside the error and the pending flag of their request.
 * The handling of the three actions is left to `requestReducer`, which gets only what is
 * particular to this one.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { PendingAuthorization } from './authorization.model';
import * as FlightPendingCobusAuthorizationActions from './pending-authorizations.actions';

export interface PendingCobusAuthorizationsState extends RequestState {
  authorizations: PendingAuthorization[];
}

const initialState: PendingCobusAuthorizationsState = { error: null, pending: false, authorizations: [] };

export const flightPendingCobusAuthorizationsReducer = requestReducer(initialState, {
  request: FlightPendingCobusAuthorizationActions.getPendingAuthorizations,
  success: FlightPendingCobusAuthorizationActions.getPendingAuthorizationsSuccess,
  failure: FlightPendingCobusAuthorizationActions.getPendingAuthorizationsFailed,
  asked: { error: null },
  // Picks out the list, so that the action's `type` stays out of the state.
  answer: ({ authorizations }) => ({ authorizations }),
});
