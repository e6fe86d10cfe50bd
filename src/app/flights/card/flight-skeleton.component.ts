import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a flight card will be. */
@Component({
  selector: 'flight-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="mark" />
    <div class="lines">
      @for (width of [40, 20, 30]; track width) {
        <ion-skeleton-text animated [style.width.%]="width" />
      }
    </div>
    <div class="lines">
      <ion-skeleton-text animated [style.width.%]="40" />
      <ion-skeleton-text animated [style.width.%]="20" />
    </div>
    <ion-skeleton-text animated class="foot" />
    <ion-skeleton-text animated class="foot" />
  `,
  styleUrl: './flight-skeleton.component.scss',
})
export class FlightSkeletonComponent {}
