import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a hotel card will be. */
@Component({
  selector: 'hotel-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="picture" />
    @for (width of [52, 66, 78, 60]; track width) {
      <ion-skeleton-text animated [style.width.%]="width" />
    }
    <div class="prices">
      @for (competitor of [1, 2]; track competitor) {
        <div>
          <ion-skeleton-text animated />
          <ion-skeleton-text animated />
        </div>
      }
      <ion-skeleton-text animated class="own" />
    </div>
  `,
  styleUrl: './hotel-skeleton.component.scss',
})
export class HotelSkeletonComponent {}
