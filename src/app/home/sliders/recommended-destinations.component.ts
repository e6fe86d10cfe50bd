/*
 * Offers two fixed cards with pictures and emits the name of the one that is tapped. Template and
 * output type both come from the same constant, so a card added there is drawn and can be emitted
 * without another change.
 */
import { Component, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { PictureButtonComponent } from './picture-button.component';

/**
 * The marker _ returns its key as it is and lets tools that collect translations find it. Without
 * "as const" the names would be plain strings, and the output would accept any text.
 */
const cards = [
  { name: 'allInclusive', title: _('all_inclusive_resorts'), picture: 'pool-day' },
  { name: 'recommendedDestinations', title: _('popular_destinations'), picture: 'island-day' },
] as const;

/** The way to the lists of destinations. */
@Component({
  selector: 'orvo-recommended-destinations',
  imports: [PictureButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'recommended_destinations' | translate }}</h2>
    <div class="pair">
      @for (card of cards; track card.name) {
        <button
          orvoPictureButton
          [picture]="'assets/images/pictures/' + card.picture + '.webp'"
          (click)="cardClicked.emit(card.name)"
        >
          {{ card.title | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './row.scss',
  styles: `
    .pair {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(8.5rem, 100%), 1fr));
      gap: 10px;
    }

    button {
      font: var(--orvo-type-head);
      hyphens: auto;
    }

    @media (min-width: 768px) {
      .pair {
        gap: 24px;
      }

      button {
        font: var(--orvo-type-title);
      }
    }
  `,
})
export class RecommendedDestinationsComponent {
  readonly cardClicked = output<(typeof cards)[number]['name']>();

  /**
   * Templates reach members of the class, not constants of the module.
   */
  protected readonly cards = cards;
}
