import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Where a member says how a stay was. */
@Component({
  selector: 'orvo-hotel-review',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title
          ><h1>{{ 'hotel_review.title' | translate }}</h1></ion-title
        >
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class HotelReviewPageComponent {}
