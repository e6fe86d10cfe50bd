/*
 * Shows the stay with the room on offer, and lets the member unfold either its details or its
 * prices. Picture, dates and total are computed from the inputs and follow them when they change.
 * Two signals hold which part is folded away, and the two click handlers keep them in step.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline, chevronDownOutline, chevronUpOutline, peopleOutline } from 'ionicons/icons';
import { shortDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { PricedRoom } from '../booking-sums';
import { chargedTotal } from '../due-total';
import { GuestsCountComponent } from '../guests-count.component';
import { RateComparisonComponent } from './rate-comparison.component';

/** The stay as the hotel offers it now, beside what the member wanted to book. */
@Component({
  selector: 'offered-room',
  imports: [
    GuestsCountComponent,
    IonIcon,
    PictureDirective,
    RateComparisonComponent,
    TranslatePipe,
    UcwordsPipe,
  ],
  templateUrl: './offered-room.component.html',
  styleUrl: './offered-room.component.scss',
})
export class OfferedRoomComponent {
  readonly hotel = input<HotelDetails>();
  readonly stay = input.required<HotelDetailsParams>();
  /**
   * Absent where the member never saw a price. The rate comparison leaves out a missing old rate.
   */
  readonly oldRate = input<PricedRoom>();
  readonly newRate = input.required<PricedRoom>();
  /** It is another room. */
  readonly isReplacement = input(false);

  /**
   * Both parts start folded. At most one of the two signals is ever false, as each handler hides
   * the other part.
   */
  protected readonly detailsHidden = signal(true);
  protected readonly priceBreakDownHidden = signal(true);

  /**
   * A missing hotel, an empty list of images or an image without an address all end in undefined
   * here.
   */
  protected readonly picture = computed(() => pictureUrl(this.hotel()?.images?.[0]?.url));
  protected readonly dates = computed(
    () => `${shortDay(this.stay().checkin)} - ${shortDay(this.stay().checkout)}`,
  );
  /**
   * Taken from the new rate alone: the old one matters only for the comparison.
   */
  protected readonly total = computed(() => chargedTotal(this.newRate()));
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly money = money;

  constructor() {
    // Ionic finds these icons by name only once they are registered.
    addIcons({ calendarOutline, chevronDownOutline, chevronUpOutline, peopleOutline });
  }

  /**
   * A second click folds the details again. With the prices open, one click closes them and opens
   * the details.
   */
  protected onClickDetails(): void {
    this.detailsHidden.update((hidden) => !hidden);
    this.priceBreakDownHidden.set(true);
  }

  protected onClickPriceBreakDown(): void {
    this.priceBreakDownHidden.update((hidden) => !hidden);
    this.detailsHidden.set(true);
  }
}
