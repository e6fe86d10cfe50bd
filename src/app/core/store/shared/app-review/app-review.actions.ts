/*
 * Actions around asking the member for an app review. Reading the review data, denying and posting
 * each have a request, a success and a failure; the actions for sessions and for the modal stand
 * alone.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const getAppReview = createAction('[App Review] Get');
/**
 * The fields are in snake_case here, while `AppReviewState` has `reviewSent` and `reviewDenied`:
 * whoever stores them has to rename them.
 */
export const getAppReviewSuccess = createAction(
  '[App Review] Get Success',
  props<{ reviewData: { review_sent: boolean; review_denied: boolean } }>(),
);
export const getAppReviewFailure = createAction('[App Review] Get Failure', props<FailedResponse>());

/** The app was started or came back to the front. */
export const appSession = createAction('[App Review] App Session');
/**
 * The date travels in the action, so a reducer can store it without reading the clock and stays
 * pure.
 */
export const resetAppSessions = createAction(
  '[App Review] Reset App Sessions',
  props<{ waitToShowUntil: string }>(),
);

export const reviewDenied = createAction('[App Review] Review Denied');
export const reviewDeniedSuccess = createAction('[App Review] Review Denied Success');
export const reviewDeniedFailure = createAction(
  '[App Review] Review Denied Failure',
  props<FailedResponse>(),
);

export const postAppReview = createAction('[App Review] Post');
export const postAppReviewSuccess = createAction(
  '[App Review] Post Success',
  props<{ waitToShowUntil: string }>(),
);
export const postAppReviewFailure = createAction('[App Review] Post Failure', props<FailedResponse>());

export const showInConfirmation = createAction('[App Review] Show in confirmation');
export const resetShowModal = createAction('[App Review] Reset Show Modal');
