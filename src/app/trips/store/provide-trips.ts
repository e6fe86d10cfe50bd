import { EnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { NewBookingEffects } from '@app/trips/follow-up/new-booking.effects';

/** For each module in which trips are booked: that of the trips may not have loaded by then. */
export function provideTrips(): EnvironmentProviders {
  return provideEffects(NewBookingEffects);
}
