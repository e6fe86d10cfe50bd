/*
 * Lists the rooms of a stay and decides which cancel buttons may appear, for single rooms and for
 * all. What it shows derives from stay, which prefers the page's reservation over the one handed
 * in, so a reload changes rooms and buttons while the dialogue is open. cancel opens the question
 * in a second dialogue and passes ended on to it; this one closes only after that one reports
 * true.
 */
import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelItinerary, HotelRoomConfirmation, isCancelled } from '@app/trips/hotel/hotel-itinerary.model';
import { ShownStayService } from '@app/trips/hotel/shown-stay.service';
import { CancellationEnd } from './hotel-cancel-modal.component';

/**
 * Loaded by a dynamic import, and only a type is imported from there above, so the question's code
 * can stay in a chunk of its own.
 */
const loadQuestion = () => import('./hotel-cancel-modal.component').then((m) => m.HotelCancelModalComponent);

const mayCancel = (room: HotelRoomConfirmation) => !!room.cancelable && !isCancelled(room);

/** The rooms of a booked stay, with who sleeps in them. There they can be cancelled, too. */
@Component({
  selector: 'hotel-itinerary-rooms',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-itinerary-rooms.component.html',
  styleUrls: ['../../../core/widgets/long-text.scss', './hotel-itinerary-rooms.component.scss'],
  encapsulation: ViewEncapsulation.None,
})
export class HotelItineraryRoomsComponent {
  private readonly dialogues = inject(DialogueService);

  readonly itinerary = input.required<HotelItinerary>();
  /** That of the page, which may bring a newer one. */
  readonly shown = input<ShownStayService>();
  readonly showCancellationPolicy = input(false);
  readonly showCancelButton = input(false);
  /** Of a cancellation, for whoever can cancel. */
  readonly ended = input<(end: CancellationEnd, room?: HotelRoomConfirmation) => void>(() => undefined);
  readonly dismiss = dismissal();

  /**
   * Falls back to the input where no `shown` was given, and while that has no reservation.
   */
  protected readonly stay = computed(() => this.shown()?.reservation() ?? this.itinerary());
  protected readonly isLocked = computed(() => !!this.shown()?.request.isLocked());
  protected readonly rooms = computed(() => this.stay().room_confirmations ?? []);
  /**
   * `every` is true for an empty list, so a stay without rooms counts as cancellable as a whole.
   */
  protected readonly mayCancelAll = computed(() => this.showCancelButton() && this.rooms().every(mayCancel));

  constructor() {
    inject(BackgroundService).fetchAhead(loadQuestion);
  }

  protected mayCancelAlone(room: HotelRoomConfirmation): boolean {
    // Compared with false, as a missing flag must not offer rooms one by one. A single room is
    // left to the button for the whole stay.
    const isOneByOne = this.stay().cancellable_full_itinerary === false && this.rooms().length > 1;
    return this.showCancelButton() && isOneByOne && mayCancel(room);
  }

  protected async cancel(room?: HotelRoomConfirmation): Promise<void> {
    const isOver = await this.dialogues.open(loadQuestion(), {
      heading: room ? _('trips.cancel_room') : _('trips.cancel_itinerary'),
      inputs: { itinerary: this.stay(), room, ended: this.ended() },
    });
    // Closing the question without cancelling gives no true, and the rooms stay open.
    if (isOver) void this.dismiss();
  }
}
