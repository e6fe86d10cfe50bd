import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Language } from './language.model';

export const loadUserPreferences = createAction('[User Preferences Actions] User Preferences Action');
export const loadUserPreferencesSuccess = createAction(
  '[User Preferences  Actions] User Preferences Success',
  props<{ userPreferences: Language[] }>(),
);
export const loadUserPreferencesFailure = createAction(
  '[User Preferences  Actions] User Preferences Failure',
  props<FailedResponse>(),
);
