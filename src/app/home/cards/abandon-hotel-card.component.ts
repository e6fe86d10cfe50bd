import { Component, input, output } from '@angular/core';
import { Params } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AbandonHotelCard } from '@app/core/store/shared/home-cards/home-card.model';

/** A room that the member took to the checkout and didn't book. */
@Component({
  selector: 'abandon-hotel-card',
  imports: [TranslatePipe],
  template: `
    @if (cardData().hotel_name; as name) {
      <p>{{ 'still_interested' | translate }} {{ name }}</p>
    }
  `,
})
export class AbandonHotelCardComponent {
  readonly cardData = input.required<AbandonHotelCard>();
  /** The member's. */
  readonly currency = input<string>();
  /** With the parameters of the checkout. */
  readonly bookClicked = output<Params>();
}
