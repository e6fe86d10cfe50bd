import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a hotel card will be. */
@Component({
  selector: 'hotel-skeleton',
  imports: [IonSkeletonText],
  template: `<ion-skeleton-text animated />`,
})
export class HotelSkeletonComponent {}
