import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';
import { OfferedRoomComponent } from './offered-room.component';

/** Tells that a room is sold out and offers another, or that the hotel has none left. */
@Component({
  selector: 'checkout-room-soldout',
  imports: [DialogueHeaderComponent, OfferedRoomComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './checkout-room-soldout.component.html',
  styleUrl: './comparison-dialogue.scss',
})
export class CheckoutRoomSoldoutComponent {
  readonly hotel = input<HotelDetails>();
  readonly stay = input<HotelDetailsParams>();
  /** Nothing where the room was gone before the member has seen its price. */
  readonly oldRate = input<PricedRoom>();
  /** A room to take its place, if the hotel has one. */
  readonly newRate = input<PricedRoom>();

  readonly dismiss = dismissal<{ accept: boolean }>();

  protected acceptPriceChange(accept: boolean): void {
    void this.dismiss({ accept });
  }
}
