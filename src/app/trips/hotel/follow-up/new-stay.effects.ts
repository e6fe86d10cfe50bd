/*
 * Watches the ids of new stays in the store and begins a follow-up for each id it has not met
 * before.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { distinct, mergeMap } from 'rxjs';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { BookingFollowUpService } from './booking-follow-up.service';

/** Only a booking begins its follow-up, and once a run. */
@Injectable()
export class NewStayEffects {
  private readonly store = inject(Store);
  private readonly followUps = inject(BookingFollowUpService);

  /**
   * The list is emitted again whenever it changes; distinct drops the ids already begun. With
   * mergeMap, one slow follow-up does not hold up the next.
   */
  readonly followUp$ = createEffect(
    () =>
      this.store.select(selectNewStays).pipe(
        mergeMap((stays) => stays ?? []),
        distinct(),
        mergeMap((stay) => this.followUps.begin(stay)),
      ),
    { dispatch: false },
  );
}
