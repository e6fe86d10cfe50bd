import { Component, input } from '@angular/core';
import { BookedLeg } from '../booking-page.model';

/** The flights that are to be booked. */
@Component({
  selector: 'orvo-flight-summary',
  template: `
    @for (leg of legs(); track $index) {
      @for (flight of leg.flights; track $index) {
        <p>
          {{ flight.departureDate }} {{ cargoLabels() ? '' : flight.transportingCarrier
          }}{{ flight.flightNumber }} {{ flight.departureAirportCode }} {{ flight.arrivalAirportCode }}
        </p>
      }
    }
  `,
})
export class FlightSummaryComponent {
  readonly legs = input.required<BookedLeg[]>();
  /** Flights of such an airline are called by their number alone. */
  readonly cargoLabels = input(false);
}
