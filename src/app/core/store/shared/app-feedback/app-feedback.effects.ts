/*
 * Hands posted feedback to the service and reports the outcome as a success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as AppFeedbackActions from './app-feedback.actions';
import { FeedbackService } from './feedback.service';

@Injectable()
export class AppFeedbackEffects {
  private readonly feedbackService = inject(FeedbackService);

  readonly postFeedback$ = requestEffect({
    on: AppFeedbackActions.postAppFeedback,
    call: ({ feedback }) => this.feedbackService.post(feedback),
    // The answer is dropped: the service types it as unknown, and the success action has no props.
    success: () => AppFeedbackActions.postAppFeedbackSuccess(),
    failure: AppFeedbackActions.postAppFeedbackFailure,
  });
}
