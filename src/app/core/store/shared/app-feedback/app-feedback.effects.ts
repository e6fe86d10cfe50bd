import { inject, Injectable } from '@angular/core';
import { FeedbackService } from '@app/account/member/feedback.service';
import { requestEffect } from '@app/core/store/request-effect';
import * as AppFeedbackActions from './app-feedback.actions';

@Injectable()
export class AppFeedbackEffects {
  private readonly feedbackService = inject(FeedbackService);

  readonly postFeedback$ = requestEffect({
    on: AppFeedbackActions.postAppFeedback,
    call: ({ feedback }) => this.feedbackService.post(feedback),
    success: () => AppFeedbackActions.postAppFeedbackSuccess(),
    failure: AppFeedbackActions.postAppFeedbackFailure,
  });
}
