import { computed, inject } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { mayBeDone, wasNotSent } from '@app/core/http/failed-response';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { AnyCreator } from '@app/core/store/any-creator';
import * as CoTravelerAddActions from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import {
  CoTraveler,
  CoTravelerInvitation,
  CoTravelerInvitations,
} from '@app/core/store/shared/co-travelers/co-traveler.model';
import * as CoTravelersActions from '@app/core/store/shared/co-travelers/co-travelers.actions';
import { ShareItineraryService } from '@app/core/store/shared/co-travelers/share-itinerary.service';
import { selectCoTravelerAddPending, selectOpenInvitations } from '@app/core/store/shared/shared.selectors';
import { LastAnswers } from '@app/core/store/last-answers';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { availableRooms } from '../co-travelers/available-rooms';

/** Who is on a booked stay, its owner too, and who should be. Make it where a component injects. */
export class StayMembers {
  private readonly outcomes = inject(OutcomeService);
  private readonly lastAnswers = inject(LastAnswers);
  private readonly shareItineraryService = inject(ShareItineraryService);
  private readonly store = inject(Store);
  private readonly isInviting = this.store.selectSignal(selectCoTravelerAddPending);
  private readonly openInvitations = this.store.selectSignal(selectOpenInvitations);
  readonly request = new OwnRequest(() => this.shareItineraryService.getCoTravelers(this.itineraryId()));

  /** Nobody can be invited or removed before it is known who is on the stay. */
  readonly isLocked = computed(() => !this.request.isCurrent());
  readonly all = computed((): CoTraveler[] | undefined => {
    const answer = this.request.answer();
    return answer && [...answer.confirmedMembers, ...answer.pendingMembers];
  });
  /** In which there is still a place. The owner has the first one anyway. */
  readonly rooms = computed(() => availableRooms(this.guests(), this.withoutOwner()));
  /** Whose invitation has failed, be it that of the checkout, while there is a place for them. */
  readonly missing = computed(() => {
    const members = this.all();
    if (!members || this.request.isOld() || this.isInviting()) return [];
    const others: { room?: number }[] = this.withoutOwner();
    return (this.openInvitations()[this.itineraryId()] ?? []).filter((person) => {
      // The link for a contact of the phone is handed on by the member.
      const isMissing =
        person.type !== 'PHONE' &&
        !isAmong(members, person) &&
        availableRooms(this.guests(), others).some(({ order }) => order === person.room);
      if (isMissing) others.push(person);
      return isMissing;
    });
  });

  /** `itineraryId` is in the long form, `guests` as `parseGuestsParam` has them. */
  constructor(
    private readonly itineraryId: () => string,
    private readonly guests: () => string,
  ) {
    onNetworkReturn(() => this.request.retry());
  }

  async load(): Promise<void> {
    if (!this.all()) this.request.beginWith(this.name());
    // The checkout may still be inviting them.
    await firstValueFrom(
      this.store.select(selectCoTravelerAddPending).pipe(filter((isPending) => !isPending)),
    );
    this.request.send();
    await this.request.ended;
  }

  async invite(invitations: CoTravelerInvitation[], source?: CoTravelerInvitations['source']) {
    const { addCoTraveler, addCoTravelerSuccess, addCoTravelerFailure } = CoTravelerAddActions;
    const params = { itineraryId: this.itineraryId(), invitations, ...(source && { source }) };
    const before = this.all() ?? [];
    const end = await this.change(addCoTraveler({ params }), addCoTravelerSuccess, addCoTravelerFailure);
    if (end?.type !== addCoTravelerFailure.type || !mayBeDone(end) || this.request.failure()) return end;
    // The answer got lost. The next try would mail them once more.
    const isInvited = (person: CoTravelerInvitation) =>
      person.type !== 'PHONE' && !isAmong(before, person) && isAmong(this.all() ?? [], person);
    return invitations.every(isInvited) ? addCoTravelerSuccess({ response: {}, params }) : end;
  }

  remove({ sharedItineraryId, id }: CoTraveler) {
    return this.change(
      CoTravelersActions.removeFromItinerary({ shareItineraryCode: sharedItineraryId ?? id }),
      CoTravelersActions.removeFromItinerarySuccess,
      CoTravelersActions.removeFromItineraryFailure,
    );
  }

  /** A failure may have changed something, too: only the API knows who is on the stay by then. */
  private async change<Ends extends AnyCreator[]>(request: Action, ...ends: Ends) {
    const end = await this.outcomes.of(request, ...ends);
    if (end && !wasNotSent({ error: null, ...end })) {
      this.lastAnswers.forget(this.name());
      await this.load();
    }
    return end;
  }

  private name(): string {
    return `hotel ${this.itineraryId()} members`;
  }

  private withoutOwner(): CoTraveler[] {
    return this.all()?.filter(({ owner }) => !owner) ?? [];
  }
}

const isAmong = (members: CoTraveler[], invited: CoTravelerInvitation) =>
  members.some(({ email, description }) => invited.description === (email ?? description));
