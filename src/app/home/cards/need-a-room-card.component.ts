import { Component, input, output } from '@angular/core';
import { Params } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { NeedARoomCard } from '@app/core/store/shared/home-cards/home-card.model';

/** The city of a coming trip that may still need a hotel. */
@Component({
  selector: 'need-a-room-card',
  imports: [TranslatePipe],
  template: `
    @if (cardData().id) {
      <p>{{ 'need_hotel_destination' | translate }} {{ cardData().city }}?</p>
    }
  `,
})
export class NeedARoomCardComponent {
  readonly cardData = input.required<NeedARoomCard>();
  /** By code. */
  readonly airports = input.required<Record<string, Airport>>();
  /** With the parameters of the hotel search. */
  readonly searchClicked = output<Params>();
}
