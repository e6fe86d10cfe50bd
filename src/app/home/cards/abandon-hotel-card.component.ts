/*
 * Feeds the card of an unfinished hotel booking and offers the way back to that checkout. What the
 * template gets is computed from cardData, so it follows when another card is passed in. A click
 * leaves through bookClicked with the parameters that checkoutOf() builds; the component doesn't
 * navigate itself.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { Params } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { shownWeekdays } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { plainMoney } from '@app/core/i18n/money';
import { AbandonHotelCard } from '@app/core/store/shared/home-cards/home-card.model';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { checkoutDays, checkoutOf } from './abandoned-checkout';

/** A room that the member took to the checkout and didn't book. */
@Component({
  selector: 'abandon-hotel-card',
  imports: [IonButton, PictureDirective, TranslatePipe],
  templateUrl: './abandon-hotel-card.component.html',
  styleUrls: ['./reminder-card.scss', './abandon-hotel-card.component.scss'],
})
export class AbandonHotelCardComponent {
  readonly cardData = input.required<AbandonHotelCard>();
  /** The member's. */
  readonly currency = input.required<string>();
  /** With the parameters of the checkout. */
  readonly bookClicked = output<Params>();

  protected readonly picture = computed(() => pictureUrl(this.cardData().hotel_image));
  protected readonly days = computed(() => checkoutDays(this.cardData()));
  protected readonly shownDays = computed(() => shownWeekdays(this.days()));
  /**
   * One text, so that it is compared by value: "Hotel Ribeira Nova,2027-06-07,2027-06-11" stays
   * equal when the same stay arrives in a new object, and the dismissal holds. A changed price
   * alone doesn't undo it either.
   */
  private readonly stay = computed(() => [this.cardData().hotel_name, ...this.days()].join());
  /** Another stay is worth another look. */
  protected readonly dismissed = linkedSignal({ source: this.stay, computation: () => false });

  protected onBookClicked(): void {
    this.bookClicked.emit(checkoutOf(this.cardData(), this.currency()));
  }

  /**
   * The amount counts as US dollars; currency() has no part in it.
   */
  protected dollars(amount: number): string {
    return plainMoney(amount, 'USD');
  }
}
