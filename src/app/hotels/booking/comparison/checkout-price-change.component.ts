/*
 * Puts a changed price to the member as a question with two answers. The hotel, the stay and both
 * priced rooms go on to the shared room view, and either button closes the dialogue with a boolean
 * in its result. PriceChangeService opens it and awaits that result before a booking goes on or
 * the member is led to another page.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';
import { OfferedRoomComponent } from './offered-room.component';

/** Tells that a room costs something else now, and asks whether to go on. */
@Component({
  selector: 'checkout-price-change',
  imports: [DialogueHeaderComponent, OfferedRoomComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header [hasClose]="false" />
    <ion-content class="inset">
      <h2>{{ 'hotel_checkout.price_change.subtitle' | translate }}</h2>
      <p class="type-row text-2">{{ 'hotel_checkout.price_change.description' | translate }}</p>
      <offered-room [hotel]="hotel()" [stay]="stay()" [oldRate]="oldRate()" [newRate]="newRate()" />
    </ion-content>
    <ion-footer>
      <ion-button fill="outline" (click)="acceptPriceChange(false)">
        {{ 'hotel_checkout.price_change.search_other_rooms' | translate }}
      </ion-button>
      <ion-button (click)="acceptPriceChange(true)">
        {{
          (isBooking() ? 'hotel_checkout.price_change.book_new_rate' : 'hotel_checkout.price_change.continue')
            | translate
        }}
      </ion-button>
    </ion-footer>
  `,
  styleUrl: './comparison-dialogue.scss',
})
export class CheckoutPriceChangeComponent {
  /**
   * May be missing: the room view then simply has no picture address to start from.
   */
  readonly hotel = input<HotelDetails>();
  readonly stay = input.required<HotelDetailsParams>();
  /**
   * Required here, unlike in the notice of a sold-out room: the service opens this dialogue only
   * when it has an earlier price to compare with.
   */
  readonly oldRate = input.required<PricedRoom>();
  readonly newRate = input.required<PricedRoom>();
  /** Whether accepting books at once. Otherwise it leads on to the checkout. */
  readonly isBooking = input(true);

  readonly dismiss = dismissal<{ accept: boolean }>();

  /**
   * An explicit false differs from closing without a result. Both count as not accepted, but only
   * false makes PriceChangeService leave for the hotel.
   */
  protected acceptPriceChange(accept: boolean): void {
    void this.dismiss({ accept });
  }
}
