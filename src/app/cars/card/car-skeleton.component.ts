import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where the card of a car will be. */
@Component({
  selector: 'car-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="picture" />
    <div>
      @for (width of [50, 80, 40]; track width) {
        <ion-skeleton-text animated [style.width.%]="width" />
      }
    </div>
    <ion-skeleton-text animated [style.width.%]="50" />
    <ion-skeleton-text animated />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 132px minmax(0, 1fr);
      gap: 10px 14px;
      align-items: center;
      padding: 14px var(--orvo-margin);
      border-bottom: 1px solid var(--ion-border-color);
    }

    ion-skeleton-text {
      height: 1rem;
      margin: 0.4375rem 0;
    }

    .picture {
      height: 88px;
      margin: 0;
      --border-radius: 12px;
    }

    @media (min-width: 768px) {
      :host {
        padding-inline: 0;
      }
    }

    @container (max-width: 18rem) {
      :host {
        grid-template-columns: minmax(0, 1fr);
      }

      .picture {
        height: auto;
        aspect-ratio: 2;
      }
    }
  `,
})
export class CarSkeletonComponent {}
