import { RequestState } from '@app/core/store/request-reducer';

export interface AppReviewState extends RequestState {
  /** Starts and returns to the front since the member last asked to be asked later. */
  appSessions: number;
  reviewDenied: boolean;
  reviewSent: boolean;
  showReviewModal: boolean;
  /** After a booking the question may come without regard to the sessions. */
  showReviewModalInConfirmation: boolean;
  /** YYYY-MM-DD. */
  waitToShowUntil: string | null;
}
