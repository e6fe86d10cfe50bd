import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';

/** The hotel, the room, the stay, and what they cost. */
@Component({
  selector: 'hotel-checkout-summary',
  imports: [TranslatePipe],
  template: `
    <h2>{{ hotel()?.name }}</h2>
    @if (priced(); as priced) {
      <button (click)="showPriceDetails.emit()">
        {{ 'total_due_today' | translate }} {{ money(priced.sums.dueToday, priced.sums.currency, 2) }}
      </button>
    }
  `,
})
export class HotelCheckoutSummaryComponent {
  readonly hotel = input<HotelDetails>();
  /** Nothing while it loads. */
  readonly priced = input<PricedRoom>();
  readonly stay = input.required<HotelDetailsParams>();

  readonly showPriceDetails = output();

  protected readonly money = money;
}
