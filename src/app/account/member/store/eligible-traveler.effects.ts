/*
 * Carries out the requests on the list of eligible travelers through `ProfileService`. Loading has
 * a success and a failure of its own, and the success carries the list. The changes are all built
 * by `change` and share one pair of ends, so a listener learns that some change has ended but not
 * which one. Nothing here loads the list again after a change.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { AnyCreator } from '@app/core/store/any-creator';
import { requestEffect } from '@app/core/store/request-effect';
import {
  changeEligibleTravelersFailure,
  changeEligibleTravelersSuccess,
  createEligibleTraveler,
  deleteEligibleTraveler,
  eligibleTravelers,
  eligibleTravelersFailure,
  eligibleTravelersResponse,
  giveAccessEligibleTraveler,
  removeAccessEligibleTraveler,
  submitEligibleTraveler,
  updateAccessEligibleTraveler,
  updateEligibleTraveler,
  updateEligibleTravelerGroup,
} from './eligible-traveler.actions';

@Injectable()
export class EligibleTravelersEffects {
  private readonly profile = inject(ProfileService);

  /**
   * The answer travels in the action alone, so a page has to be listening before it dispatches the
   * request.
   */
  readonly eligibleTravelers$ = requestEffect({
    on: eligibleTravelers,
    call: () => this.profile.getTravelers(),
    success: (response) => eligibleTravelersResponse({ response }),
    failure: eligibleTravelersFailure,
  });

  readonly createEligibleTraveler$ = change(createEligibleTraveler, ({ traveler }) =>
    this.profile.newTraveler(traveler),
  );
  /**
   * The id goes beside the traveler, as the service takes it as an argument of its own.
   */
  readonly updateEligibleTraveler$ = change(updateEligibleTraveler, ({ travelerId, traveler }) =>
    this.profile.updateTraveler(travelerId, traveler),
  );
  readonly updateEligibleTravelerGroup$ = change(updateEligibleTravelerGroup, ({ traveler }) =>
    this.profile.updateTravelerGroup(traveler),
  );
  readonly deleteEligibleTraveler$ = change(deleteEligibleTraveler, ({ travelerId }) =>
    this.profile.deleteTraveler(travelerId),
  );
  /**
   * Takes nothing from the action: what is submitted is the list as the API holds it, so changes
   * have to be saved before.
   */
  readonly submitEligibleTravelerList$ = change(submitEligibleTraveler, () =>
    this.profile.submitTravelerList(),
  );

  readonly giveAccessEligibleTraveler$ = change(giveAccessEligibleTraveler, ({ params }) =>
    this.profile.giveAccessEligibleTraveler(params),
  );
  readonly updateAccessEligibleTraveler$ = change(updateAccessEligibleTraveler, ({ params }) =>
    this.profile.updateAccessEligibleTraveler(params),
  );
  readonly removeAccessEligibleTraveler$ = change(removeAccessEligibleTraveler, ({ travelerId, userId }) =>
    this.profile.removeAccessEligibleTraveler(travelerId, userId),
  );
}

/**
 * Builds the effect for one kind of change; `Request` ties the argument of `call` to the props of
 * the action in `on`. As a `const` below the class it is not hoisted, which works because the
 * fields that use it are set when the class is instantiated, after the module has run. A static
 * field could not use it from there.
 */
const change = <Request extends AnyCreator>(
  on: Request,
  call: (action: ReturnType<Request>) => Observable<unknown>,
) =>
  requestEffect({
    on,
    call,
    // Drops the API's answer, since the shared success has no props.
    success: () => changeEligibleTravelersSuccess(),
    failure: changeEligibleTravelersFailure,
  });
