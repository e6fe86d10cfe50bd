import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { Language } from './language.model';
import * as UserPreferencesActions from './user-preferences.actions';

export interface UserPreferencesState extends RequestState {
  preferences: Language[] | null;
  loaded: boolean;
}

const initialState: UserPreferencesState = { preferences: null, error: null, loaded: false, pending: false };

export const userPreferencesReducer = requestReducer(initialState, {
  request: UserPreferencesActions.loadUserPreferences,
  success: UserPreferencesActions.loadUserPreferencesSuccess,
  failure: UserPreferencesActions.loadUserPreferencesFailure,
  asked: { loaded: false },
  answer: ({ userPreferences }) => ({ preferences: userPreferences, loaded: true }),
  failed: { loaded: false },
});
