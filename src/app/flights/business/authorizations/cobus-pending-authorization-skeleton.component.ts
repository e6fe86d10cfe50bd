import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a company trip will be. */
@Component({
  selector: 'flight-cobus-pending-authorization-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="mark" />
    @for (width of [50, 45, 80, 50]; track $index) {
      <ion-skeleton-text animated [style.width.%]="width" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 2.25rem 1fr;
      gap: 6px 14px;
      padding: 19px var(--orvo-margin);
      border-bottom: 1px solid var(--ion-border-color);

      @media (min-width: 768px) {
        padding-inline: 0;
      }
    }

    ion-skeleton-text {
      grid-column: 2;
      height: 0.875rem;
      margin: 0;

      // The route is larger.
      &:nth-child(3) {
        height: 1.125rem;
        margin-block: 4px;
      }
    }

    .mark {
      grid-row: 1 / span 4;
      grid-column: 1;
      height: 2.25rem;
    }
  `,
})
export class CobusPendingAuthorizationSkeletonComponent {}
