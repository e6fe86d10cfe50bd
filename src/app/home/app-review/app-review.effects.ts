/*
 * Turns three review actions into calls of the API, and their outcomes into success or failure
 * actions for the reducer. Only reading is set to `latestOnly`; the two that write are not.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as AppReviewActions from '@app/core/store/shared/app-review/app-review.actions';
import { AppReviewsService } from './app-reviews.service';
import { waitingDate } from './waiting-date';

/**
 * Counted from the day the API accepts the review: 31 January 2024 leads to 25 April 2025.
 */
const DAYS_AFTER_REVIEW = 450;

@Injectable()
export class AppReviewEffects {
  private readonly appReviewsService = inject(AppReviewsService);

  readonly get$ = requestEffect({
    on: AppReviewActions.getAppReview,
    call: () => this.appReviewsService.get(),
    success: (reviewData) => AppReviewActions.getAppReviewSuccess({ reviewData }),
    failure: AppReviewActions.getAppReviewFailure,
    latestOnly: true,
  });

  readonly post$ = requestEffect({
    on: AppReviewActions.postAppReview,
    call: () => this.appReviewsService.post(),
    // The date is worked out on success, so a failed post puts off nothing.
    success: () => AppReviewActions.postAppReviewSuccess({ waitToShowUntil: waitingDate(DAYS_AFTER_REVIEW) }),
    failure: AppReviewActions.postAppReviewFailure,
  });

  readonly reviewRejected$ = requestEffect({
    on: AppReviewActions.reviewDenied,
    call: () => this.appReviewsService.reviewDenied(),
    success: () => AppReviewActions.reviewDeniedSuccess(),
    failure: AppReviewActions.reviewDeniedFailure,
  });
}
