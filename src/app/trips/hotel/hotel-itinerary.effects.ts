/*
 * Turns a request for a stay into a call of the reservations service, and its result into the
 * success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import * as HotelItineraryActions from './hotel-itinerary.actions';

@Injectable()
export class HotelItineraryEffects {
  private readonly reservationsService = inject(ReservationsService);

  readonly loadHotelItinerary$ = requestEffect({
    on: HotelItineraryActions.getHotelItinerary,
    // The id is passed on as it came. Unlike StayFollowUpService, nothing here shortens it.
    call: ({ itineraryId }) => this.reservationsService.getHotelReservation(itineraryId),
    success: (hotelItinerary) => HotelItineraryActions.getHotelItinerarySuccess({ hotelItinerary }),
    failure: HotelItineraryActions.getHotelItineraryFailure,
  });
}
