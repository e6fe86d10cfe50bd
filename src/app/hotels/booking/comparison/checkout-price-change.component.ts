import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';

/** Tells that a room costs something else now, and asks whether to go on. */
@Component({
  selector: 'checkout-price-change',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-content class="inset">
      <h2>{{ 'hotel_checkout.price_change.subtitle' | translate }}</h2>
    </ion-content>
    <ion-footer>
      <ion-button fill="outline" (click)="acceptPriceChange(false)">{{
        'hotel_checkout.price_change.search_other_rooms' | translate
      }}</ion-button>
      <ion-button (click)="acceptPriceChange(true)">{{
        'hotel_checkout.price_change.book_new_rate' | translate
      }}</ion-button>
    </ion-footer>
  `,
})
export class CheckoutPriceChangeComponent {
  readonly hotel = input<HotelDetails>();
  readonly stay = input<HotelDetailsParams>();
  readonly oldRate = input<PricedRoom>();
  readonly newRate = input<PricedRoom>();
  /** Whether accepting books at once. Otherwise it leads on to the checkout. */
  readonly isBooking = input(true);

  readonly dismiss = dismissal<{ accept: boolean }>();

  protected acceptPriceChange(accept: boolean): void {
    void this.dismiss({ accept });
  }
}
