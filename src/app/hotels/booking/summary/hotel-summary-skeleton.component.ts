import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands in the place of the stay while its room loads. */
@Component({
  selector: 'hotel-summary-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated />
    @for (row of [1, 2, 3, 4]; track row) {
      <div><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding-top: 14px;
    }

    ion-skeleton-text {
      width: 70%;
      height: 1.125rem;
      margin: 3px 0 1.875rem;
    }

    div {
      display: flex;
      justify-content: space-between;
      min-height: 3rem;

      ion-skeleton-text {
        width: 35%;
        height: 0.875rem;
        margin: 4px 0;

        + ion-skeleton-text {
          width: 15%;
        }
      }
    }

    @media (min-width: 768px) {
      :host {
        padding: 14px 20px 8px;
      }
    }
  `,
})
export class HotelSummarySkeletonComponent {}
