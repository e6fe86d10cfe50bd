/*
 * Derives what a checkout shows of a booking from the stay, which is required, and from a hotel
 * and a priced room that may come later. Computed signals turn these into the picture, address,
 * total, discount and promotions, so each follows its inputs without a call. The picture, address
 * and promotions cope with missing inputs. The total and the discount assert that the room is
 * priced, so read them only once `priced` is set.
 */
import { LowerCasePipe, PercentPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertOutline, checkmarkOutline, chevronForwardOutline, pricetagOutline } from 'ionicons/icons';
import { shortDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { cancellationText, isAllInclusiveRoom, isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { PricedRoom } from '../booking-sums';
import { chargedTotal } from '../due-total';
import { GuestsCountComponent } from '../guests-count.component';
import { HotelSummarySkeletonComponent } from './hotel-summary-skeleton.component';

/** The hotel, the room, the stay, and what they cost. */
@Component({
  selector: 'hotel-checkout-summary',
  imports: [
    GuestsCountComponent,
    HotelSummarySkeletonComponent,
    IonIcon,
    IonSkeletonText,
    LowerCasePipe,
    PercentPipe,
    PictureDirective,
    RatingComponent,
    TranslatePipe,
    UcwordsPipe,
  ],
  templateUrl: './hotel-checkout-summary.component.html',
  styleUrl: './hotel-checkout-summary.component.scss',
})
export class HotelCheckoutSummaryComponent {
  private readonly hotelHelper = inject(HotelHelper);

  readonly hotel = input<HotelDetails>();
  /** Nothing while it loads. */
  readonly priced = input<PricedRoom>();
  readonly stay = input.required<HotelDetailsParams>();

  readonly showPriceDetails = output();

  /**
   * A template reaches only members of its class, so the imported functions are held as fields.
   */
  protected readonly cancellationText = cancellationText;
  protected readonly isAllInclusive = isAllInclusiveRoom;
  protected readonly isPaidAtHotel = isPaidAtHotel;
  protected readonly shortDay = shortDay;

  /**
   * `||` also passes over an empty address, and then the first picture of the room stands in.
   * Pictures of a hotel are objects with a `url`, those of a room are used as they are.
   */
  protected readonly picture = computed(() =>
    pictureUrl(this.hotel()?.images?.[0]?.url || this.priced()?.room.images?.[0]),
  );
  protected readonly address = computed(() => {
    // The empty object lets this run before the hotel has come: the address is then an empty text.
    const { address, city, state } = this.hotel() ?? {};
    // Missing or empty parts are dropped before joining, so a hotel without a city leaves no
    // double comma.
    return [address, city, state].filter(Boolean).join(', ');
  });
  protected readonly total = computed(() => chargedTotal(this.priced()!));
  /** Of a night in one room, with its share of the credits. */
  protected readonly percentOff = computed(() => {
    const { room, sums } = this.priced()!;
    // Credits are for the whole booking, the rate is for one night in one room. A credit of 60
    // over 3 nights and 2 rooms takes 10 from each, so a rate of 100 becomes 90.
    const share = sums.credit / room.nights / room.number_of_rooms;
    // A share above the rate would make it negative, and the discount more than the whole price.
    const rate = Math.max(0, room.display_rate - share);
    return this.hotelHelper.percentOff(rate, this.hotelHelper.retailRate(room));
  });
  /** The better deal hides the other. */
  protected readonly promotions = computed(() => {
    const promotions = this.priced()?.room.promotions ?? [];
    const hasExclusiveDeal = promotions.some(({ key }) => key === 'hbd_exclusive_deal');
    // Only `super-saver` gives way, and only beside the exclusive deal. Other promotions stay, in
    // their order.
    return promotions.filter(({ key }) => !hasExclusiveDeal || key !== 'super-saver');
  });

  constructor() {
    addIcons({ alertOutline, checkmarkOutline, chevronForwardOutline, pricetagOutline });
  }

  /**
   * The default is read at each call, so amounts follow the currency of the priced room.
   */
  protected price(amount: number, currency = this.priced()?.sums.currency): string {
    return money(amount, currency, 2);
  }
}
