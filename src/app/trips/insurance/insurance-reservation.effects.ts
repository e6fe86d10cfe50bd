/*
 * Answers each request for an insurance policy with a call to the insurance service, and reports
 * the outcome as a success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { TripInsuranceService } from '@app/payments/insurance/trip-insurance.service';
import * as InsuranceReservationActions from './insurance-reservation.actions';

@Injectable()
export class InsuranceReservationEffects {
  private readonly insuranceService = inject(TripInsuranceService);

  readonly getInsuranceReservation$ = requestEffect({
    on: InsuranceReservationActions.getInsuranceReservation,
    call: ({ id }) => this.insuranceService.getReservation(id),
    // The policy is wrapped in a property, as the success action expects it.
    success: (insuranceReservation) =>
      InsuranceReservationActions.getInsuranceReservationSuccess({ insuranceReservation }),
    failure: InsuranceReservationActions.getInsuranceReservationFailure,
  });
}
