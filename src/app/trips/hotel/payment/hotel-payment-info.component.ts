/*
 * Prepares what the summary of a payment shows, all of it derived from the one itinerary that is
 * passed in. The sums and the way of paying are computed signals, so they follow when another
 * itinerary is set.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addDays, shownWeekday } from '@app/core/dates/day';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { HotelItinerary } from '../hotel-itinerary.model';
import { paymentSums } from './payment-sums';
import { ReceiptService } from './receipt.service';

/** What a booked stay has cost, and how it was paid. */
@Component({
  selector: 'hotel-payment-info',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-payment-info.component.html',
  styleUrl: './hotel-payment-info.component.scss',
})
export class HotelPaymentInfoComponent {
  protected readonly receipts = inject(ReceiptService);

  readonly itinerary = input.required<HotelItinerary>();

  protected readonly sums = computed(() => paymentSums(this.itinerary()));
  /**
   * "VISA" and "1881" give "VISA 1881". PayPal and Affirm go without digits, and trimming removes
   * the space that a missing part would leave.
   */
  protected readonly method = computed(() => {
    const { cc_type = '', cc_last_four = '' } = this.itinerary();
    if (cc_type === 'Affirm') return 'Affirm™';
    return cc_type === 'PayPal' ? cc_type : `${cc_type} ${cc_last_four}`.trim();
  });

  /**
   * A template reaches only the members of its class, so imported functions are handed on as
   * fields.
   */
  protected readonly addDays = addDays;
  protected readonly isPaidAtHotel = isPaidAtHotel;
  protected readonly shownWeekday = shownWeekday;

  /**
   * The default is worked out at each call, so it is the currency of the current itinerary.
   */
  protected price(amount?: number, currency = this.itinerary().booking_currency): string {
    return money(amount, currency, 2);
  }
}
