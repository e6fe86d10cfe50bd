import { computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { CoTraveler } from '@app/core/store/shared/co-travelers/co-traveler.model';
import {
  getCoTravelers,
  getCoTravelersFailure,
  getCoTravelersSuccess,
} from '@app/core/store/shared/co-travelers/co-travelers.actions';
import { selectCoTravelerAddPending } from '@app/core/store/shared/shared.selectors';
import { OwnRequest } from '@app/core/store/own-request';

/** Who is on a booked stay, its owner too. Make it where a component injects. */
export class StayMembers {
  private readonly invites$ = inject(Store).select(selectCoTravelerAddPending);
  private readonly request = new OwnRequest(getCoTravelersSuccess, getCoTravelersFailure);

  readonly failure = this.request.failure;
  readonly all = computed((): CoTraveler[] | undefined => {
    const answer = this.request.answer()?.response;
    return answer && [...answer.confirmedMembers, ...answer.pendingMembers];
  });

  async load(itineraryId: string): Promise<void> {
    // The checkout may still be inviting them.
    await firstValueFrom(this.invites$.pipe(filter((isPending) => !isPending)));
    this.request.send(getCoTravelers({ itineraryId }));
    await this.request.ended;
  }
}
