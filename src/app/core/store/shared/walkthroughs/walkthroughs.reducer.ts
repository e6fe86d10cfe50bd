import { createReducer, on } from '@ngrx/store';
import * as WalkthroughsActions from './walkthroughs.actions';

/** By name: whether that walkthrough is still to be shown. */
export interface WalkthroughsState {
  predictionWalkthrough: boolean;
  [name: string]: boolean;
}

const initialState: WalkthroughsState = { predictionWalkthrough: true };

export const walkthroughsReducer = createReducer(
  initialState,
  on(WalkthroughsActions.updateWalkthrough, (state, { name, value }) => ({ ...state, [name]: value })),
);
