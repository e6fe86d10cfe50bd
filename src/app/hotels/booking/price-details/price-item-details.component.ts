import { Component, computed, input } from '@angular/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PriceCard, PriceItem } from './price-card.model';
import { PriceDetailsComponent } from './price-details.component';

/** What one line of a price is made of. */
@Component({
  selector: 'price-item-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS, PriceDetailsComponent],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset"><price-details [cards]="cards()" /></ion-content>
  `,
})
export class PriceItemDetailsComponent {
  readonly details = input<PriceItem[]>();

  protected readonly cards = computed<PriceCard[]>(() => [{ sections: [{ items: this.details() }] }]);
}
