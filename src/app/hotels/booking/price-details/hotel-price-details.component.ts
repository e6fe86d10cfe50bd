import { Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PricedRoom } from '../booking-sums';
import { priceCards } from './price-cards';
import { PriceDetailsComponent } from './price-details.component';

/** What makes up the price of a booking, what is paid when, and what it costs to cancel. */
@Component({
  selector: 'hotel-price-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS, PriceDetailsComponent],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset"><price-details [cards]="cards()" /></ion-content>
  `,
})
export class HotelPriceDetailsComponent {
  private readonly translate = inject(TranslateService);

  readonly priced = input.required<PricedRoom>();

  protected readonly cards = computed(() => priceCards(this.priced(), this.translate));
}
