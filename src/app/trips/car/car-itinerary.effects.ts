/*
 * Connects the actions for loading and cancelling a rental to the reservations service, and turns
 * each outcome into the matching success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import * as CarItineraryActions from './car-itinerary.actions';

@Injectable()
export class CarItineraryEffects {
  private readonly reservationsService = inject(ReservationsService);

  readonly loadCarItinerary$ = requestEffect({
    on: CarItineraryActions.getCarItinerary,
    call: ({ reservationId }) => this.reservationsService.getCarReservation(reservationId),
    // The whole answer is passed on as the itinerary, unchanged.
    success: (response) => CarItineraryActions.getCarItinerarySuccess({ response }),
    failure: CarItineraryActions.getCarItineraryFailure,
  });

  readonly cancelCarItinerary$ = requestEffect({
    on: CarItineraryActions.cancelItinerary,
    call: ({ reservationId }) => this.reservationsService.cancelCarReservation(reservationId),
    // Takes only `message` from the answer. An answer without one gives a success whose
    // `successMessage` is undefined.
    success: ({ message }) => CarItineraryActions.cancelItinerarySuccess({ successMessage: message }),
    failure: CarItineraryActions.cancelItineraryFailure,
  });
}
