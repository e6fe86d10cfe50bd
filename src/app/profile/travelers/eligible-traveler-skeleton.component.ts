import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where an eligible traveler will be. */
@Component({
  selector: 'eligible-traveler-skeleton',
  imports: [IonSkeletonText],
  template: `
    <div>
      <ion-skeleton-text animated style="width: 70%" />
      <ion-skeleton-text animated style="width: 40%" />
      <ion-skeleton-text animated style="width: 25%" />
    </div>
    <ion-skeleton-text animated style="width: 1.375rem; height: 1.375rem" />
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      align-items: center;
      justify-content: space-between;
      padding-block: 12px;
      border-bottom: 1px solid var(--ion-border-color);
    }

    div {
      flex: 1;
    }
  `,
})
export class EligibleTravelerSkeletonComponent {}
