/*
 * Actions for sending feedback: the request carries the feedback itself, the success carries
 * nothing, and the failure carries the fields of `FailedResponse`.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Feedback } from './app-feedback.model';

export const postAppFeedback = createAction('[App Feedback] Post', props<{ feedback: Feedback }>());
export const postAppFeedbackSuccess = createAction('[App Feedback] Post Success');
export const postAppFeedbackFailure = createAction('[App Feedback] Post Failure', props<FailedResponse>());
