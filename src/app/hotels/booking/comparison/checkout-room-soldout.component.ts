import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';

/** Tells that a hotel has no room left. */
@Component({
  selector: 'checkout-room-soldout',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content>
      <div class="empty-state">
        <img class="cabin-window" src="assets/images/pictures/room-dawn.webp" alt="" />
        <h2>{{ 'hotel_checkout.sold_out.hotel_sold_out' | translate }}</h2>
        <p>{{ 'hotel_checkout.sold_out.sub_title' | translate }}</p>
        <p>{{ 'hotel_checkout.sold_out.hotel_sold_out_sub' | translate }}</p>
      </div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="dismiss({ accept: false })">{{
        'hotel_checkout.sold_out.search_other_hotels' | translate
      }}</ion-button>
    </ion-footer>
  `,
})
export class CheckoutRoomSoldoutComponent {
  readonly hotel = input<HotelDetails>();
  readonly stay = input<HotelDetailsParams>();
  /** Nothing where the room was gone before the member has seen its price. */
  readonly oldRate = input<PricedRoom>();
  /** A room to take its place, if the hotel has one. */
  readonly newRate = input<PricedRoom>();

  readonly dismiss = dismissal<{ accept: boolean }>();
}
