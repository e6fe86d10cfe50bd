import { Component, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';

const cards = [
  { name: 'allInclusive', title: _('all_inclusive_resorts'), picture: 'pool-day' },
  { name: 'recommendedDestinations', title: _('popular_destinations'), picture: 'island-day' },
] as const;

@Component({
  selector: 'orvo-recommended-destinations',
  imports: [TranslatePipe],
  template: `
    <h2 class="inset">{{ 'recommended_destinations' | translate }}</h2>
    @for (card of cards; track card.name) {
      <button type="button" (click)="cardClicked.emit(card.name)">{{ card.title | translate }}</button>
    }
  `,
})
export class RecommendedDestinationsComponent {
  readonly cardClicked = output<(typeof cards)[number]['name']>();

  protected readonly cards = cards;
}
