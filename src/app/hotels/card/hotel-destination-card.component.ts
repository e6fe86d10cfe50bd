import { Component, input, output } from '@angular/core';
import { DestinationSearch, HotelDestination } from '@app/hotels/destinations/hotel-destination.model';

/** A destination that leads to its hotels. */
@Component({
  selector: 'orvo-hotel-destination-card',
  template: `<h2>{{ hotelDestination().name }}</h2>`,
})
export class HotelDestinationCardComponent {
  readonly hotelDestination = input.required<HotelDestination>();
  readonly destinationSelected = output<DestinationSearch>();
}
