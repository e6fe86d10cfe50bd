/*
 * Follows one piece of feedback through its request, from the three feedback actions.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as AppFeedbackActions from './app-feedback.actions';

export interface AppFeedbackState extends RequestState {
  success: boolean;
}

const initialState: AppFeedbackState = { error: null, pending: false, success: false };

export const appFeedbackReducer = requestReducer(initialState, {
  request: AppFeedbackActions.postAppFeedback,
  success: AppFeedbackActions.postAppFeedbackSuccess,
  failure: AppFeedbackActions.postAppFeedbackFailure,
  // The success action has no payload to copy from, so the flag is set to a constant here.
  answer: () => ({ success: true }),
});
