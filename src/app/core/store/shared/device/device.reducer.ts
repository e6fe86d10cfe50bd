/*
 * Keeps the dark mode setting; sending the phone's record does not change this state.
 */
import { createReducer, on } from '@ngrx/store';
import * as DeviceActions from './device.actions';

export interface DeviceState {
  dark_mode: boolean;
}

const initialState: DeviceState = { dark_mode: false };

export const deviceReducer = createReducer(
  initialState,
  on(DeviceActions.updateDarkMode, (state, { dark_mode }) => ({ ...state, dark_mode })),
);
