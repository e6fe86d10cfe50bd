import { Component } from '@angular/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelSearchFormComponent } from './hotel-search-form.component';

@Component({
  selector: 'orvo-hotel-search',
  imports: [HotelSearchFormComponent, PAGE_PARTS],
  template: `<ion-content><orvo-hotel-search-form /></ion-content>`,
  host: { class: 'form-page' },
})
export class HotelSearchPageComponent {}
