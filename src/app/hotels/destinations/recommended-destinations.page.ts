import { Component } from '@angular/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

@Component({
  selector: 'orvo-hotel-recommended-destinations',
  imports: [PAGE_PARTS],
  template: `<ion-content />`,
})
export class HotelRecommendedDestinationsPageComponent {}
