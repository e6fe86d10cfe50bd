import { Component, input, output } from '@angular/core';
import { HotelSearchFormValue } from './hotel-search-form.model';

/** Where, when and for whom: the panel in which a hotel search is made and changed. */
@Component({
  selector: 'orvo-hotel-search-form',
  template: '',
})
export class HotelSearchFormComponent {
  /** What it begins with. */
  readonly formValues = input<Partial<HotelSearchFormValue>>({});
  readonly showDestinationField = input(true);
  readonly showCurrencySelector = input(true);
  readonly showDemandCalendar = input(false);

  readonly searchHotels = output<HotelSearchFormValue>();
}
