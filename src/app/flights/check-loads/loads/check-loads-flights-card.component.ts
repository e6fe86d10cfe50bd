/*
 * Prepares one checked flight for display, whether it was just found or saved before. Everything
 * is computed from the `flight` input: its segment first, then the travel time and the two ends of
 * the route, so a new flight updates them together.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { shownTime } from '@app/flights/card/flight-rules';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { FlightLoadsComponent } from '@app/flights/loads/flight-loads.component';
import { FlightsWatchlistComponent } from '@app/flights/loads/watch-button/flights-watchlist.component';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { CheckLoadsFlight } from '../checked-flight';

/** A flight with its free seats, which can be watched. */
@Component({
  selector: 'orvo-check-loads-flights-card',
  imports: [
    AirlineMarkComponent,
    DateFormatPipe,
    FlightLoadsComponent,
    FlightsWatchlistComponent,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './check-loads-flights-card.component.html',
  styleUrl: './check-loads-flights-card.component.scss',
})
export class CheckLoadsFlightsCardComponent {
  private readonly flightsHelper = inject(FlightsHelper);

  readonly flight = input.required<CheckLoadsFlight>();

  protected readonly segment = computed(() => this.flight().segment);
  /**
   * `flightTime` may be a number of minutes or a text such as "2:15"; it is passed on as it is.
   */
  protected readonly travelTime = computed(() => this.flightsHelper.travelTime(this.segment().flightTime));
  /**
   * Built here and not with `endsOf`, which needs dates and airport codes that this smaller
   * segment doesn't have. Departure stands first, then arrival. A time of "07:45" is shown as
   * "7:45", while "10:45" stays; the city is empty for a saved flight.
   */
  protected readonly ends = computed(() => {
    const segment = this.segment();
    return [
      {
        time: shownTime(segment.departureTime),
        meridian: segment.departureMeridian,
        code: segment.departureCode,
        city: segment.departureCity,
      },
      {
        time: shownTime(segment.arrivalTime),
        meridian: segment.arrivalMeridian,
        code: segment.arrivalCode,
        city: segment.arrivalCity,
      },
    ];
  });
}
