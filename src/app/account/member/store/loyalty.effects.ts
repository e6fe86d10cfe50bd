/*
 * Answers a request for the member's loyalty data with a call of `MemberService`. The success
 * passes on just the `summary` out of the answer, and a failure goes unchanged into the failure
 * action.
 */
import { inject, Injectable } from '@angular/core';
import { MemberService } from '@app/core/services/member.service';
import { requestEffect } from '@app/core/store/request-effect';
import * as LoyaltyActions from './loyalty.actions';

@Injectable()
export class LoyaltyEffects {
  private readonly memberService = inject(MemberService);

  readonly loadLoyalty$ = requestEffect({
    on: LoyaltyActions.loadLoyalty,
    call: (currency) => this.memberService.getMemberLoyalty(currency),
    success: ({ summary }) => LoyaltyActions.loadLoyaltySuccess({ summary }),
    failure: LoyaltyActions.loadLoyaltyFailure,
    latestOnly: true,
  });
}
