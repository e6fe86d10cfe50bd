/*
 * Actions for the phone's dark mode and for its record at the API.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { DeviceInformation } from './device.model';

export const updateDarkMode = createAction('[Device] Update Dark Theme', props<{ dark_mode: boolean }>());

export const updateInformation = createAction(
  '[Device] Update Information',
  props<{ request: DeviceInformation }>(),
);
export const updateInformationSuccess = createAction('[Device] Update Information Success');
/**
 * The failure is nested under `error`, so the effect has to wrap it before calling this creator.
 */
export const updateInformationFailure = createAction(
  '[Device] Update Information Failure',
  props<{ error: FailedResponse }>(),
);
