/*
 * Keeps the address from the RCI redirect request, along with that request's pending and error
 * state.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as RciActions from './rci.actions';

export interface RciState extends RequestState {
  loaded: boolean;
  /** Where the weekly rentals of the home page lead. */
  redirectUrl: string;
}

const initialState: RciState = { error: null, loaded: false, pending: false, redirectUrl: '' };

export const rciReducer = requestReducer(initialState, {
  request: RciActions.getRciRedirectUrl,
  success: RciActions.getRciRedirectUrlSuccess,
  failure: RciActions.getRciRedirectUrlError,
  // Renames the API's redirect_to; `loaded` turns true only here, so it tells a fetched address
  // from the initial one.
  answer: ({ response }) => ({ redirectUrl: response.redirect_to, loaded: true }),
});
