/*
 * Prepares the booked legs for display: it finds out in which form their dates are written, counts
 * the days until arrival and splits each flight into its two ends. The date form is derived from
 * the legs and feeds the day count, so new legs bring both up to date.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';
import { shownTime } from '@app/flights/card/flight-rules';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import {
  ParseDateInCurrentLocalePipe,
  readEnglishDate,
} from '@app/flights/tools/parse-date-in-current-locale.pipe';
import { BookedFlight, BookedLeg } from '../booking-page.model';

/** The flights that are to be booked. */
@Component({
  selector: 'orvo-flight-summary',
  imports: [
    AirlineMarkComponent,
    CapitalLetterPipe,
    ParseDateInCurrentLocalePipe,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-summary.component.html',
  styleUrl: './flight-summary.component.scss',
})
export class FlightSummaryComponent {
  readonly legs = input.required<BookedLeg[]>();
  /** Flights of such an airline are called by their number alone. */
  readonly cargoLabels = input(false);

  /** The same for all flights of an answer. */
  protected readonly dateForm = computed(() => {
    // Only the first flight is looked at. '2024-03-05' gives the first form, 'Sat, 30 Mar 24' the
    // second, and so does an empty list, which has no dates to read.
    const date = this.legs()[0]?.flights[0]?.departureDate ?? '';
    return /^\d{4}-/.test(date) ? 'YYYY-MM-DD' : 'ddd, DD MMM YY';
  });

  /** So many days after its departure a flight arrives. */
  protected daysLater({ departureDate, arrivalDate = departureDate }: BookedFlight): number {
    // A flight with an undefined arrival date counts as arriving on the day it leaves, which gives
    // 0. From 2024-02-29 to 2024-03-01 it is 1.
    const [departure, arrival] = [departureDate, arrivalDate].map((day) =>
      readEnglishDate(day, this.dateForm()),
    );
    return arrival.diff(departure, 'day');
  }

  /**
   * Gives departure and arrival the same shape, so that one kind of component can draw either. The
   * meridian is passed on untouched and may be undefined.
   */
  protected readonly endsOf = (flight: BookedFlight) => ({
    departure: {
      time: shownTime(flight.departureTime),
      meridian: flight.departureMeridian,
      code: flight.departureAirportCode,
      city: flight.departureAirportName,
    },
    arrival: {
      time: shownTime(flight.arrivalTime),
      meridian: flight.arrivalMeridian,
      code: flight.arrivalAirportCode,
      city: flight.arrivalAirportName,
    },
  });
}
