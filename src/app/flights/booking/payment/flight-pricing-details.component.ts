import { Component, input } from '@angular/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { Fares } from '../fares';

/** What the sum of a booking consists of. */
@Component({
  selector: 'pricing-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">{{ fares().total }} {{ currency() }}</ion-content>
  `,
})
export class FlightPricingDetailsComponent {
  readonly fares = input.required<Fares>();
  readonly currency = input.required<string>();
}
