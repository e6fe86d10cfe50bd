/*
 * Ties two store actions to their HTTP calls, and turns the answer or the error into the matching
 * success or failure action. Those are the ends that the notification page waits for.
 */
import { inject, Injectable } from '@angular/core';
import { MemberInterestsActions } from '@app/account/member/store/profile.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { MailchimpService } from './mailchimp.service';

/**
 * Without `providedIn` it has to be registered as effects before its actions lead to requests.
 */
@Injectable()
export class MemberInterestsEffects {
  private readonly mailchimpService = inject(MailchimpService);

  readonly memberInterests$ = requestEffect({
    on: MemberInterestsActions.getMemberInterests,
    call: ({ email }) => this.mailchimpService.getMemberInterests(email),
    success: (response) => MemberInterestsActions.getMemberInterestsSuccess({ response }),
    failure: MemberInterestsActions.getMemberInterestsFailure,
  });

  readonly setMemberStatus$ = requestEffect({
    on: MemberInterestsActions.setMemberStatus,
    // Despite its plural name, `interests` is a single interest.
    call: ({ interests }) => this.mailchimpService.setMemberStatus(interests),
    success: (response) => MemberInterestsActions.setMemberStatusSuccess({ response }),
    failure: MemberInterestsActions.setMemberStatusFailure,
  });
}
