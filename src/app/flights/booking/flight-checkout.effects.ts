/*
 * Sends the booking request for each `bookFlight` and answers with the success or the failure
 * action. The service has already told refusals from open ends, so the failure needs no further
 * sorting here.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { FlightBookingService } from './flight-booking.service';
import * as FlightCheckoutActions from './flight-checkout.actions';

@Injectable()
export class FlightCheckoutEffects {
  private readonly flightBookingService = inject(FlightBookingService);

  readonly bookFlight$ = requestEffect({
    on: FlightCheckoutActions.bookFlight,
    call: ({ toolkey, searchId, params }) => this.flightBookingService.post(toolkey, searchId, params),
    success: (resp) => FlightCheckoutActions.bookFlightSuccess({ resp }),
    failure: FlightCheckoutActions.bookFlightFailure,
  });
}
