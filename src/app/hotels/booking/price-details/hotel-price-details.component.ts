import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PricedRoom } from '../booking-sums';

/** What makes up the price of a booking, and what it costs to cancel. */
@Component({
  selector: 'hotel-price-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      {{ 'total_due_today' | translate }} {{ money(priced().sums.dueToday, priced().sums.currency, 2) }}
    </ion-content>
  `,
})
export class HotelPriceDetailsComponent {
  readonly priced = input.required<PricedRoom>();

  protected readonly money = money;
}
