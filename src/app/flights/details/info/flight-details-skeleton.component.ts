import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where the facts of a flight will be: each line in its own place. */
@Component({
  selector: 'orvo-flight-details-skeleton',
  imports: [IonSkeletonText],
  template: `
    <div class="facts" aria-hidden="true">
      @for (row of rows; track $index) {
        <div>
          <ion-skeleton-text animated style="width: 40%" />
          <ion-skeleton-text animated style="width: 25%" />
        </div>
      }
    </div>
  `,
})
export class FlightDetailsSkeletonComponent {
  protected readonly rows = Array.from({ length: 7 });
}
