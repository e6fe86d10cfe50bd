/*
 * Watches the bookings that wait in the store and begins the follow-up of each. Stays and flights
 * take the same path with different selectors and services.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { distinct, mergeMap } from 'rxjs';
import { selectNewFlights } from '@app/flights/store/flight.selectors';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { FlightFollowUpService } from '@app/trips/flight/follow-up/flight-follow-up.service';
import { StayFollowUpService } from '@app/trips/hotel/follow-up/stay-follow-up.service';
import { FollowUps } from './follow-ups';

/** Only a booking begins its follow-up, and once a run. */
@Injectable()
export class NewBookingEffects {
  /**
   * Must stay above the effects, because their initializers already read it.
   */
  private readonly store = inject(Store);

  readonly followUpStays$ = this.followUp(selectNewStays, inject(StayFollowUpService));
  readonly followUpFlights$ = this.followUp(selectNewFlights, inject(FlightFollowUpService));

  /**
   * The store gives the whole list at each change, so after ['A'] and then ['A', 'B'] distinct
   * lets only B through the second time. Follow-ups run side by side, and begin catches their
   * errors, so a failed one does not end the stream. Their results are no actions, hence no
   * dispatch.
   */
  private followUp(waiting: (state: object) => string[] | undefined, followUps: FollowUps<unknown, unknown>) {
    return createEffect(
      () =>
        this.store.select(waiting).pipe(
          mergeMap((bookings) => bookings ?? []),
          distinct(),
          mergeMap((booking) => followUps.begin(booking)),
        ),
      { dispatch: false },
    );
  }
}
