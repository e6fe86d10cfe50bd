import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { NewBookingEffects } from '@app/trips/follow-up/new-booking.effects';
import { HotelItineraryEffects } from '@app/trips/hotel/hotel-itinerary.effects';

/** For each module whose pages show a trip: that of the trips may not have loaded by then. */
export function provideTrips(): EnvironmentProviders {
  return makeEnvironmentProviders([provideEffects(HotelItineraryEffects, NewBookingEffects)]);
}
