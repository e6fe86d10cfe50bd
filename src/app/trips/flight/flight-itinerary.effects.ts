import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import * as FlightItineraryActions from './flight-itinerary.actions';

@Injectable()
export class FlightItineraryEffects {
  private readonly reservationsService = inject(ReservationsService);

  readonly loadFlightItinerary$ = requestEffect({
    on: FlightItineraryActions.getFlightItinerary,
    call: ({ itineraryId, toolKey }) => this.reservationsService.getFlightReservation(toolKey, itineraryId),
    success: (flightItinerary) => FlightItineraryActions.getFlightItinerarySuccess({ flightItinerary }),
    failure: FlightItineraryActions.getFlightItineraryFailure,
  });
}
