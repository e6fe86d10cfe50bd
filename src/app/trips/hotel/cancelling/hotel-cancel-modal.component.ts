import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { money } from '@app/core/i18n/money';
import { CallEnd } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { StayPictureComponent } from '@app/hotels/card/stay-picture.component';
import { CancellationEndService } from '@app/trips/changing/cancellation-end.service';
import { ReservationChanges } from '@app/trips/changing/changeable-reservation';
import { HotelItinerary, HotelRoomConfirmation, shortIdOf } from '@app/trips/hotel/hotel-itinerary.model';
import { ReservationsService } from '@app/trips/reservations.service';

/** After a failure nobody knows whether it was done: a refusal keeps the dialogue open. */
export type CancellationEnd = CallEnd<{ message: string }>;

/**
 * Asks before a booked stay is cancelled, and tells what is given back. That goes by the moment: the stay is loaded
 * once more, and where it doesn't come, no sum is named.
 */
@Component({
  selector: 'orvo-hotel-cancel',
  imports: [DialogueHeaderComponent, IonSkeletonText, PAGE_PARTS, StayPictureComponent, TranslatePipe],
  templateUrl: './hotel-cancel-modal.component.html',
  styleUrl: './hotel-cancel-modal.component.scss',
})
export class HotelCancelModalComponent implements OnInit {
  private readonly reservationsService = inject(ReservationsService);
  private readonly changes = inject(ReservationChanges);
  private readonly cancellationEnd = inject(CancellationEndService);

  readonly itinerary = input.required<HotelItinerary>();
  /** All of them without one. */
  readonly room = input<HotelRoomConfirmation>();
  /** Hears how it has ended, unless it was refused. By then the member may have left. */
  readonly ended = input.required<(end: CancellationEnd, room?: HotelRoomConfirmation) => void>();
  /** With true if there is nothing left to cancel here. */
  readonly dismiss = dismissal<true>();

  protected readonly request = new OwnRequest((id: string) =>
    this.reservationsService.getHotelReservation(id),
  );
  /** Unknown if that of one room is. */
  protected readonly refund = computed(() => {
    const number = this.room()?.confirmation_number;
    const rooms = this.request.answer()?.room_confirmations ?? [];
    const refunds = rooms
      .filter(({ confirmation_number }) => !number || confirmation_number === number)
      .map(({ cancellation_refund_amount }) => cancellation_refund_amount);
    const isKnown = refunds.length && refunds.every((refund) => typeof refund === 'number');
    return isKnown ? refunds.reduce((sum, refund) => sum + refund, 0) : undefined;
  });

  constructor() {
    addIcons({ informationCircleOutline });
  }

  ngOnInit(): void {
    this.request.send(shortIdOf(this.itinerary().itinerary_id));
  }

  protected amount(amount: number): string {
    return money(amount, this.itinerary().booking_currency || 'USD', 2);
  }

  protected async cancel(): Promise<void> {
    const room = this.room();
    const id = clearPropertyId(this.itinerary().itinerary_id);
    const end = await this.changes.send(`hotel ${id}`, () =>
      this.reservationsService.cancelHotelReservation(id, room),
    );
    if (!end || (end.failure && this.cancellationEnd.tellRefusal(end.failure))) return;
    this.ended()(end, room);
    void this.dismiss(true);
  }
}
