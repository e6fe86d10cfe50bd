/*
 * Shows a list of surcharges in a dialogue, each with its description and its amount in its own
 * currency, so lines in different currencies can stand side by side.
 */
import { Component, input } from '@angular/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { money } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { Surcharge } from '@app/hotels/details/rooms/room.model';

/** What one line of a price is made of. */
@Component({
  selector: 'price-item-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <dl class="facts">
        @for (item of details(); track $index) {
          <div>
            <dt>{{ item.description }}</dt>
            <dd class="numbers">{{ money(item.amount, item.currency, 2) }}</dd>
          </div>
        }
      </dl>
    </ion-content>
  `,
})
export class PriceItemDetailsComponent {
  readonly details = input<Surcharge[]>();

  /**
   * Kept as a field because the template can't call an import.
   */
  protected readonly money = money;
}
