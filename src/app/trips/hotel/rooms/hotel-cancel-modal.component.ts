import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { StayPictureComponent } from '@app/hotels/card/stay-picture.component';
import { CancellationEndService } from '@app/trips/cancelling/cancellation-end.service';
import { ReservationChanges } from '@app/trips/cancelling/reservation-changes.service';
import { HotelItinerary, HotelRoomConfirmation } from '@app/trips/hotel/hotel-itinerary.model';
import * as HotelCancelActions from './hotel-cancel.actions';

/** After a failure nobody knows whether it was done: a refusal keeps the dialogue open. */
export type CancellationEnd = ReturnType<
  typeof HotelCancelActions.cancelSuccess | typeof HotelCancelActions.cancelFailure
>;

/** Asks before a booked stay is cancelled, and tells what is given back. */
@Component({
  selector: 'orvo-hotel-cancel',
  imports: [DialogueHeaderComponent, PAGE_PARTS, StayPictureComponent, TranslatePipe],
  templateUrl: './hotel-cancel-modal.component.html',
  styleUrl: './hotel-cancel-modal.component.scss',
})
export class HotelCancelModalComponent {
  private readonly changes = inject(ReservationChanges);
  private readonly cancellationEnd = inject(CancellationEndService);

  readonly itinerary = input.required<HotelItinerary>();
  /** All of them without one. */
  readonly room = input<HotelRoomConfirmation>();
  /** Hears how it has ended, unless it was refused. By then the member may have left. */
  readonly ended = input.required<(end: CancellationEnd) => void>();
  /** With true if there is nothing left to cancel here. */
  readonly dismiss = dismissal<true>();

  /** Unknown if that of one room is. */
  protected readonly refund = computed(() => {
    const room = this.room();
    const rooms = room ? [room] : (this.itinerary().room_confirmations ?? []);
    const refunds = rooms.map(({ cancellation_refund_amount }) => cancellation_refund_amount);
    const isKnown = refunds.every((refund) => typeof refund === 'number');
    return isKnown ? refunds.reduce((sum, refund) => sum + refund, 0) : undefined;
  });

  constructor() {
    addIcons({ informationCircleOutline });
  }

  protected amount(amount: number): string {
    return money(amount, this.itinerary().booking_currency || 'USD', 2);
  }

  protected async cancel(): Promise<void> {
    const room = this.room();
    const params: HotelCancelActions.HotelCancelParams = {
      id: clearPropertyId(this.itinerary().itinerary_id),
      cancel_full_itinerary: room ? '0' : '1',
      room_confirmation: room?.confirmation_number ?? '',
    };
    const request = HotelCancelActions[room ? 'cancelRoom' : 'cancelItinerary']({ params });
    const end = await this.changes.send(
      `hotel ${params.id}`,
      request,
      HotelCancelActions.cancelSuccess,
      HotelCancelActions.cancelFailure,
    );
    if (!end || ('error' in end && this.cancellationEnd.tellRefusal(end))) return;
    this.ended()(end);
    void this.dismiss(true);
  }
}
