import { createReducer, on } from '@ngrx/store';
import * as TutorialActions from './tutorial-actions.actions';

/** The permission that a slide of the tutorial asks for. */
export interface TutorialActionsState {
  pending: boolean;
  success: boolean;
  error: unknown;
}

const initialState: TutorialActionsState = { pending: false, success: false, error: null };

export const tutorialActionsReducer = createReducer(
  initialState,
  on(TutorialActions.startTutorialAction, (state) => ({ ...state, pending: true, error: null })),
  on(TutorialActions.tutorialActionSuccess, () => ({ pending: false, success: true, error: null })),
  on(TutorialActions.tutorialActionFailure, (_, { error }) => ({ pending: false, success: false, error })),
);
