/*
 * Keeps what decides whether the member is asked for a rating: the number of app starts, the
 * refusal and the date to wait for. Starts and answers of the API both work out `showReviewModal`
 * anew through `isDue`.
 */
import { on } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { requestReducer } from '@app/core/store/request-reducer';
import * as AppReviewActions from '@app/core/store/shared/app-review/app-review.actions';
import { AppReviewState } from '@app/core/store/shared/app-review/app-review.model';

const initialState: AppReviewState = {
  appSessions: 0,
  error: null,
  pending: false,
  reviewDenied: false,
  reviewSent: false,
  showReviewModal: false,
  showReviewModalInConfirmation: true,
  waitToShowUntil: null,
};

/**
 * With a threshold of 10 the ninth start gives false and the tenth true. The waiting date is not
 * weighed here, so a true `showReviewModal` does not yet mean that the date has come.
 */
const isDue = (appSessions: number, reviewDenied: boolean) =>
  appSessions >= environment.appSessionsForReview && !reviewDenied;

/**
 * A refusal or a review changes the state with its success action, so a failed request leaves both
 * flags as they were.
 */
export const appReviewReducer = requestReducer(
  initialState,
  {
    request: AppReviewActions.getAppReview,
    success: AppReviewActions.getAppReviewSuccess,
    failure: AppReviewActions.getAppReviewFailure,
    // The starts counted so far are weighed again, so an answer that arrives after the threshold
    // was reached still brings the question up.
    answer: ({ reviewData: { review_sent, review_denied } }, { appSessions }) => ({
      reviewSent: review_sent,
      reviewDenied: review_denied,
      showReviewModal: isDue(appSessions, review_denied),
      showReviewModalInConfirmation: !review_denied,
    }),
  },
  on(AppReviewActions.appSession, (state) => {
    // The new count goes into `isDue`; with the old one the question would come a start late.
    const appSessions = state.appSessions + 1;
    return { ...state, appSessions, showReviewModal: isDue(appSessions, state.reviewDenied) };
  }),
  on(AppReviewActions.resetAppSessions, (state, { waitToShowUntil }) => ({
    ...state,
    appSessions: 0,
    waitToShowUntil,
  })),
  on(AppReviewActions.resetShowModal, (state) => ({ ...state, showReviewModal: false })),
  on(AppReviewActions.reviewDeniedSuccess, (state) => ({
    ...state,
    reviewDenied: true,
    showReviewModal: false,
    showReviewModalInConfirmation: false,
  })),
  on(AppReviewActions.postAppReviewSuccess, (state, { waitToShowUntil }) => ({
    ...state,
    reviewSent: true,
    showReviewModal: false,
    waitToShowUntil,
  })),
);
