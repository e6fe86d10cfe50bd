import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { ProfileService } from '@app/account/member/profile.service';
import { requestEffect } from '@app/core/store/request-effect';
import { EligibleTravelerActions } from './profile.actions';

@Injectable()
export class EligibleTravelersEffects {
  private readonly profileService = inject(ProfileService);

  readonly eligibleTravelers$ = requestEffect({
    on: EligibleTravelerActions.eligibleTravelers,
    call: () => this.profileService.getTravelers(),
    success: (response) => EligibleTravelerActions.eligibleTravelersResponse({ response }),
    failure: EligibleTravelerActions.eligibleTravelersFailure,
  });

  readonly giveAccessEligibleTraveler$ = requestEffect({
    on: EligibleTravelerActions.giveAccessEligibleTraveler,
    call: ({ params }) => this.profileService.giveAccessEligibleTraveler(params),
    success: (_answer, { updateParams: params }) => {
      const successMessage = _('eligible_traveler.invite.success_message');
      return params
        ? EligibleTravelerActions.updateAccessEligibleTraveler({ params, successMessage })
        : EligibleTravelerActions.giveAccessEligibleTravelerSuccess({ successMessage });
    },
    failure: EligibleTravelerActions.giveAccessEligibleTravelerFailure,
  });

  readonly updateAccessEligibleTraveler$ = requestEffect({
    on: EligibleTravelerActions.updateAccessEligibleTraveler,
    call: ({ params }) => this.profileService.updateAccessEligibleTraveler(params),
    success: (_answer, { successMessage }) =>
      EligibleTravelerActions.giveAccessEligibleTravelerSuccess({ successMessage }),
    failure: EligibleTravelerActions.updateAccessEligibleTravelerFailure,
  });
}
