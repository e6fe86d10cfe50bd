import { Component, input } from '@angular/core';
import { FlightLoadsComponent } from '@app/flights/loads/flight-loads.component';
import { CheckLoadsFlight } from '../checked-flight';

/** A flight with its free seats, which can be watched. */
@Component({
  selector: 'orvo-check-loads-flights-card',
  imports: [FlightLoadsComponent],
  template: `
    @let segment = flight().segment;
    <p>{{ flight().flightDate }} {{ segment.airlineCode }}{{ segment.flightNumber }}</p>
    @if (segment.flightLoadKeyEconomy) {
      <flight-loads toolKey="check_loads" [loadKey]="segment.flightLoadKeyEconomy" />
    }
  `,
})
export class CheckLoadsFlightsCardComponent {
  readonly flight = input.required<CheckLoadsFlight>();
}
