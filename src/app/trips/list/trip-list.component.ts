/*
 * Draws a card for each trip, or five animated placeholders while the array is empty. It can't
 * tell loading from having no trips, so whoever uses it must take it away once a list proves
 * empty.
 */
import { Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TripCardComponent } from './trip-card.component';
import { Trip } from './trip.model';

/** The trips of one segment, or what holds their places until they come. */
@Component({
  selector: 'orvo-trip-list',
  imports: [IonSkeletonText, TripCardComponent],
  template: `
    @for (trip of trips(); track trip.id) {
      <orvo-trip-card [trip]="trip" />
    } @empty {
      @for (place of [1, 2, 3, 4, 5]; track place) {
        <ion-skeleton-text animated />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 280px), 1fr));
      gap: 14px 16px;
      align-items: start;
    }

    ion-skeleton-text {
      height: 150px;
      margin: 0;
      --border-radius: var(--orvo-radius-picture);
    }
  `,
})
export class TripListComponent {
  /**
   * Ids must be unique within the array, because the cards are tracked by them.
   */
  readonly trips = input.required<readonly Trip[]>();
}
