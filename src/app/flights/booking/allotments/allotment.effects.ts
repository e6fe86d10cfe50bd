/*
 * Turns the request action into a call of the booking service, and its outcome into a success or a
 * failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { FlightBookingService } from '../flight-booking.service';
import * as AllotmentActions from './allotment.actions';

@Injectable()
export class AllotmentEffects {
  private readonly flightBookingService = inject(FlightBookingService);

  readonly applyAllotment$ = requestEffect({
    on: AllotmentActions.applyAllotment,
    call: ({ toolkey, searchId, params }) =>
      this.flightBookingService.applyAllotment(toolkey, searchId, params),
    // The answer is wrapped in `data`, whereas a failure is itself the payload.
    success: (data) => AllotmentActions.applyAllotmentSuccess({ data }),
    failure: AllotmentActions.applyAllotmentFailure,
  });
}
