import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a cruise deal will be. */
@Component({
  selector: 'cruise-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="picture" />
    @for (width of [50, 80, 40, 60]; track width) {
      <ion-skeleton-text animated [style.width.%]="width" />
    }
    <ion-skeleton-text animated class="details" />
    <ion-skeleton-text animated class="details" />
    <ion-skeleton-text animated class="button" />
  `,
  styles: `
    :host {
      display: block;
    }

    ion-skeleton-text {
      height: 1rem;
      margin: 12px 0;
    }

    .picture {
      height: 180px;
      margin: 0;
      --border-radius: 16px;
    }

    .details {
      width: 45%;
      margin-block: 2rem;
    }

    .button {
      height: 3.25rem;
      margin-bottom: 2.25rem;
      --border-radius: 12px;
    }
  `,
})
export class CruiseSkeletonComponent {}
