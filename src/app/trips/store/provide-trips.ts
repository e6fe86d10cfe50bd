import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { CarItineraryEffects } from '@app/trips/car/car-itinerary.effects';
import { FlightItineraryEffects } from '@app/trips/flight/flight-itinerary.effects';
import { NewBookingEffects } from '@app/trips/follow-up/new-booking.effects';
import { HotelItineraryEffects } from '@app/trips/hotel/hotel-itinerary.effects';
import { HotelCancelEffects } from '@app/trips/hotel/cancelling/hotel-cancel.effects';
import { InsuranceReservationEffects } from '@app/trips/insurance/insurance-reservation.effects';

/** For each module whose pages show a trip: that of the trips may not have loaded by then. */
export function provideTrips(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideEffects(
      CarItineraryEffects,
      FlightItineraryEffects,
      HotelItineraryEffects,
      HotelCancelEffects,
      InsuranceReservationEffects,
      NewBookingEffects,
    ),
  ]);
}
