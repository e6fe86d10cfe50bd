/*
 * Answers the request for the insurance plan with a call to the API and turns the outcome into
 * store actions, which carry the details or the failure.
 */
import { inject, Injectable } from '@angular/core';
import { MemberCurrencyService, unnamed } from '@app/account/member/member-currency.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { requestEffect } from '@app/core/store/request-effect';
import * as TripInsuranceActions from '@app/core/store/shared/trip-insurance/trip-insurance.actions';
import { TripInsuranceService } from './trip-insurance.service';

@Injectable()
export class TripInsuranceEffects {
  private readonly tripInsuranceService = inject(TripInsuranceService);
  private readonly constants = inject(ConstantsService);
  private readonly memberCurrency = inject(MemberCurrencyService);

  readonly loadTripInsuranceDetails$ = requestEffect({
    on: TripInsuranceActions.loadTripInsuranceDetails,
    // The plan's id comes from the constants, so the action need not bring one.
    call: () =>
      this.memberCurrency.named(this.tripInsuranceService.getPlan(this.constants.TRIP_INSURANCE_PLAN)),
    // Details without a currency give two actions, first the failure with `unnamed`, then the
    // success. Whoever handles both sees the success last.
    success: (details) => [
      ...(details.currency ? [] : [TripInsuranceActions.loadTripInsuranceDetailsFailure(unnamed)]),
      TripInsuranceActions.loadTripInsuranceDetailsSuccess({ details }),
    ],
    failure: TripInsuranceActions.loadTripInsuranceDetailsFailure,
    latestOnly: true,
  });
}
