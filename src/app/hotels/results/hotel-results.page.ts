import { Component } from '@angular/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PageSearches } from './page-searches';

@Component({
  selector: 'orvo-hotel-results',
  imports: [PAGE_PARTS],
  template: `<ion-content />`,
  providers: [PageSearches],
})
export class HotelResultsPageComponent {}
