/*
 * Opens the dialogue with a stay's rooms, either just to read or with the cancellation policy and
 * its buttons. When a cancellation ends, the ended callback asks the page for its latest
 * reservation once and hands that promise to the follow-up and to the message, so both go by the
 * same answer. The follow-up starts at once, while the message waits until the rooms have closed.
 * The class has no providedIn, so it needs a provider of its own.
 */
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { plainWords } from '@app/core/i18n/escape-html';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CancellationEndService } from '@app/trips/changing/cancellation-end.service';
import { cancelledRooms, HotelItinerary } from '../hotel-itinerary.model';
import { ShownStayService } from '../shown-stay.service';
import { CancelledRoomsService } from './cancelled-rooms.service';
import { CancellationEnd } from './hotel-cancel-modal.component';

const loadRooms = () =>
  import('./hotel-itinerary-rooms.component').then((m) => m.HotelItineraryRoomsComponent);

/** Shows the rooms of the page's stay, and leads through a cancellation. Afterwards the reservation tells what holds. */
@Injectable()
export class StayRoomsService {
  private readonly shown = inject(ShownStayService);
  private readonly cancelledRooms = inject(CancelledRoomsService);
  private readonly cancellationEnd = inject(CancellationEndService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadRooms);
  }

  open(itinerary: HotelItinerary): void {
    // Without `showCancelButton` no cancel button is allowed there, as both rules in the component
    // need it.
    void this.dialogues.open(loadRooms(), { heading: _('room_details'), inputs: { itinerary } });
  }

  openPolicy(itinerary: HotelItinerary): void {
    const closed = this.dialogues.open(loadRooms(), {
      heading: _('cancellation_policy'),
      inputs: {
        itinerary,
        showCancellationPolicy: true,
        shown: this.shown,
        showCancelButton: true,
        // `closed` is used inside its own initializer, which works because this callback runs only
        // after open has returned.
        ended: (end, room) => {
          const latest = this.shown.request.latest();
          this.cancelledRooms.followUp(this.shown.shortId, latest, room);
          void closed.then(() => this.tell(end, itinerary, latest));
        },
      },
    });
  }

  /** `before` is the stay as it was when the member cancelled. */
  private async tell(
    { answer, failure }: CancellationEnd,
    before: HotelItinerary,
    latest: Promise<HotelItinerary | undefined>,
  ): Promise<void> {
    if (failure) {
      // The failure doesn't tell the result, so rooms are counted: one cancelled before and two
      // now means it was done. Without a reservation this stays undefined, neither yes nor no.
      const isDone = latest.then((stay) => stay && cancelledRooms(stay) > cancelledRooms(before));
      await this.cancellationEnd.tellWhatHolds(isDone);
    } else {
      await this.alertHelper.showAlertOk(plainWords(answer.message), this.translate.instant('success'));
    }
  }
}
