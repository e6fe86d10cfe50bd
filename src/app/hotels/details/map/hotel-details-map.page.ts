import { Component } from '@angular/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Where a hotel is, on the whole screen. */
@Component({
  selector: 'hotel-details-map',
  imports: [PAGE_PARTS],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/tabs" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class HotelDetailsMapPageComponent {}
