/*
 * Turns a request for the loyalty summary into a call of the API, and its outcome into the success
 * or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as LoyaltyActions from './loyalty.actions';
import { LoyaltyService } from './loyalty.service';

@Injectable()
export class LoyaltyEffects {
  private readonly loyaltyService = inject(LoyaltyService);

  readonly loadLoyalty$ = requestEffect({
    on: LoyaltyActions.loadLoyalty,
    // What arrives here is an object with a `currencyCode`, not the bare code.
    call: (currency) => this.loyaltyService.getMemberLoyalty(currency),
    success: ({ summary }) => LoyaltyActions.loadLoyaltySuccess({ summary }),
    failure: LoyaltyActions.loadLoyaltyFailure,
    latestOnly: true,
  });
}
