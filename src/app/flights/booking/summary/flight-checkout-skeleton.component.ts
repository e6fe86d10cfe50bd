import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where the checkout will be. */
@Component({
  selector: 'flight-checkout-skeleton',
  imports: [IonSkeletonText],
  template: `
    @for (width of [40, 30, 100, 60, 60, 60, 60]; track $index) {
      <ion-skeleton-text animated [style.width.%]="width" />
    }
  `,
})
export class FlightCheckoutSkeletonComponent {}
