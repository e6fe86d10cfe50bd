/*
 * Keeps the app's configuration and the state of its request, with no transitions beyond those of
 * `requestReducer`.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as AppConfigActions from './app-config.actions';
import { AppConfig } from './app-config.model';

export interface AppConfigState extends RequestState {
  /**
   * Null until the first success; a later failure keeps what was loaded.
   */
  config: AppConfig | null;
}

const initialState: AppConfigState = { error: null, pending: false, config: null };

export const appConfigReducer = requestReducer(initialState, {
  request: AppConfigActions.getAppConfig,
  success: AppConfigActions.getAppConfigSuccess,
  failure: AppConfigActions.getAppConfigFailure,
  answer: ({ config }) => ({ config }),
});
