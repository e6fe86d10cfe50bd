/*
 * Turns one priced room into the values and helpers that a template draws as a price breakdown.
 * The parent hands in the room with its sums, and the stay. Nights, penalties, surcharges and the
 * hotel's own money are computed from the priced room, so a new one brings them up to date. The
 * surcharges also go into a dialogue, as they are at the moment it opens.
 */
import { LowerCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';
import { addDays, shownWeekday } from '@app/core/dates/day';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { isPaidAtHotel, Surcharge } from '@app/hotels/details/rooms/room.model';
import { PricedRoom } from '../booking-sums';
import { decodedPenalty } from './decoded-penalty';
import { nightlyRates } from './nightly-rates';

/** What makes up the price of a booking, what is paid when, and what it costs to cancel. */
@Component({
  selector: 'hotel-price-details',
  imports: [DialogueHeaderComponent, LowerCasePipe, PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-price-details.component.html',
  styleUrl: './hotel-price-details.component.scss',
})
export class HotelPriceDetailsComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  readonly priced = input.required<PricedRoom>();
  readonly stay = input.required<HotelDetailsParams>();

  /**
   * A template reaches only members of its class, so these imported functions are kept as fields.
   */
  protected readonly addDays = addDays;
  protected readonly isPaidAtHotel = isPaidAtHotel;
  protected readonly shownWeekday = shownWeekday;

  protected readonly nightlyRates = computed(() => nightlyRates(this.priced()));
  /** What the hotel asks for in the money of its country, if that is other money than the price's. */
  protected readonly hotelsOwn = computed(() => {
    const { room, sums } = this.priced();
    const own = room.pay_at_hotel_rate_details;
    // A total in EUR beside a price in USD is kept. One in USD, or a currency without a total,
    // gives undefined.
    return own?.currency && own.total && own.currency !== sums.currency ? own : undefined;
  });
  protected readonly penalties = computed(() => {
    const { free_cancellation_datetime, penalties = [] } = this.priced().room;
    // Without a date for free cancellation the list is empty, even where the room has penalties.
    return free_cancellation_datetime ? penalties.map(decodedPenalty) : [];
  });
  /** What the taxes are made of. */
  protected readonly surcharges = computed<Surcharge[]>(() => {
    const { room } = this.priced();
    const { surcharges = [], source_prices } = room;
    const { total_fee_due_at_property: amount, currency } = room.pay_at_hotel_rate_details ?? {};
    // The extra line needs a room that is paid at the hotel, and a fee with its currency. A fee of
    // 0 adds nothing.
    if (!isPaidAtHotel(room) || !amount || !currency) return surcharges;
    const dollars = source_prices?.total_fee_due_at_property;
    const inDollars = dollars ? `${this.price(dollars, 'USD')} USD ` : '';
    const description = inDollars + this.translate.instant(_('additional_fees'));
    // This has to be a new array: pushing would change the room's own list, and add the fee again
    // with each computation.
    return [...surcharges, { description, amount, currency }];
  });

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  protected price(amount?: number, currency = this.priced().sums.currency): string {
    return money(amount, currency, 2);
  }

  protected async showSurcharges(): Promise<void> {
    // The component is loaded when this runs, not with the page. The key `details` has to match
    // the name of its input.
    await this.dialogues.open(
      import('./price-item-details.component').then((m) => m.PriceItemDetailsComponent),
      { heading: _('taxes_and_fees_detail'), inputs: { details: this.surcharges() } },
    );
  }
}
