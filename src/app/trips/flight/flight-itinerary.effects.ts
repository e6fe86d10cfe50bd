/*
 * Turns requests about flight reservations into calls of `ReservationsService` and their outcomes
 * back into actions. Each field names the action it waits for, the call, and how an answer or a
 * failure is wrapped. The fields don't depend on each other, and they work only once the class is
 * registered with the store's effects.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import * as FlightItineraryActions from './flight-itinerary.actions';

@Injectable()
export class FlightItineraryEffects {
  private readonly reservationsService = inject(ReservationsService);

  readonly loadFlightItinerary$ = requestEffect({
    on: FlightItineraryActions.getFlightItinerary,
    // The service takes the tool key first. Both arguments are strings, so the compiler would not
    // notice if they were swapped.
    call: ({ itineraryId, toolKey }) => this.reservationsService.getFlightReservation(toolKey, itineraryId),
    success: (flightItinerary) => FlightItineraryActions.getFlightItinerarySuccess({ flightItinerary }),
    failure: FlightItineraryActions.getFlightItineraryFailure,
  });

  readonly cancelSegments$ = requestEffect({
    on: FlightItineraryActions.cancelFlightSegments,
    call: ({ toolKey, cancelations }) => this.reservationsService.cancelSegments(toolKey, cancelations),
    // Renames the answer's `message`, which is why the creator can't be passed directly as it is
    // for listings.
    success: ({ message }) => FlightItineraryActions.cancelFlightSegmentsSuccess({ successMessage: message }),
    failure: FlightItineraryActions.cancelFlightSegmentsFailure,
  });

  readonly modify$ = requestEffect({
    on: FlightItineraryActions.modify,
    // `authorization` is optional and goes on as undefined where the action has none.
    call: ({ toolKey, reservationId, pnr, authorization }) =>
      this.reservationsService.modifyReservation(toolKey, reservationId, pnr, authorization),
    // Keeps the whole answer under `data`, where the redirect is then read.
    success: (data) => FlightItineraryActions.modifySuccess({ data }),
    failure: FlightItineraryActions.modifyFailed,
  });

  readonly cancelListing$ = requestEffect({
    on: FlightItineraryActions.cancelListing,
    call: ({ listingId }) => this.reservationsService.cancelListing(listingId),
    success: FlightItineraryActions.cancelListingSuccess,
    failure: FlightItineraryActions.cancelListingFailure,
  });

  readonly modifyListing$ = requestEffect({
    on: FlightItineraryActions.modifyListing,
    // The answer already has the `redirect` that the success action expects, so it needs no
    // wrapping.
    call: ({ listingId }) => this.reservationsService.modifyListing(listingId),
    success: FlightItineraryActions.modifyListingSuccess,
    failure: FlightItineraryActions.modifyListingFailure,
  });

  readonly getBooking$ = requestEffect({
    on: FlightItineraryActions.getBookingInformation,
    call: ({ toolKey, reservationId }) => this.reservationsService.getBooking(toolKey, reservationId),
    // The answer is nested under `booking` instead of being spread over the action.
    success: (booking) => FlightItineraryActions.getBookingInformationSuccess({ booking }),
    failure: FlightItineraryActions.getBookingInformationFailed,
  });
}
