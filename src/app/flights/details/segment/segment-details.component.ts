/*
 * Derives from a segment, its flight and the display settings of the search which parts the
 * template shows, and passes clicks on to the parent. The conditions build on each other: counted
 * seats hide the load table and the ordinary waiting list, and a hidden table takes the watch
 * button with it. A cargo airline loses that button too, but gets the waiting list in any case.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, informationCircleOutline, timeOutline } from 'ionicons/icons';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { nightsBetween } from '@app/core/dates/day';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { FlightBadgeComponent } from '@app/flights/card/flight-badge.component';
import { Flight, FlightSegment, SegmentDisplay } from '@app/flights/card/flight.model';
import { endsOf } from '@app/flights/card/flight-rules';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { FlightLoadsTableComponent } from '@app/flights/loads/flight-loads-table.component';
import { FlightsWatchlistComponent } from '@app/flights/loads/watch-button/flights-watchlist.component';
import { ToolKey } from '@app/flights/search/flight-search.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightsHelper } from '@app/flights/tools/flights.helper';

/** One take-off and one landing of a flight: its free seats, who waits for them, and the stop that follows. */
@Component({
  selector: 'orvo-segment-details',
  imports: [
    AirlineMarkComponent,
    DateFormatPipe,
    FlightBadgeComponent,
    FlightLoadsTableComponent,
    FlightsWatchlistComponent,
    IonIcon,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './segment-details.component.html',
  styleUrl: './segment-details.component.scss',
})
export class SegmentDetailsComponent {
  private readonly flightsHelper = inject(FlightsHelper);
  private readonly flightResultsService = inject(FlightResultsService);

  readonly display = input<SegmentDisplay>();
  readonly flight = input.required<Flight>();
  readonly segment = input.required<FlightSegment>();
  readonly toolKey = input<ToolKey>('ticketing');
  readonly isCobusAdmin = input(false);
  /** Opens the facts of the flight. */
  readonly flightDetailsInfoClicked = output<FlightSegment>();
  readonly showStandbyListClicked = output<FlightSegment>();

  protected readonly isOvernight = computed(() => {
    const { departureDate, arrivalDate } = this.segment();
    // A landing on the next day, as from 2027-06-07 to 2027-06-08, counts as overnight; one on the
    // same day doesn't.
    return nightsBetween(departureDate, arrivalDate) > 0;
  });
  protected readonly ends = computed(() => endsOf(this.segment()));
  protected readonly travelTime = computed(() => this.flightsHelper.travelTime(this.segment().flightTime));
  /** Of an airline that flies cargo, which tells how many seats there are, but not how many are free. */
  protected readonly cargoSeats = computed(() => {
    const entry = this.flightResultsService.getCargoAirlineCode(this.segment().airlineCode);
    // `FX|3` has no second number, so the deck is 3 and the cabin 0. An airline without an entry
    // gives a falsy value, which the conditions for the watch button and the waiting list rely on.
    return entry && { deck: entry[1] || 0, cabin: entry[2] || 0 };
  });
  /** The search itself has counted the free seats. */
  protected readonly isCounted = computed(() => !!this.display()?.availableCount);
  /**
   * `availableCount` is tested for truth, so 0 and null both mean uncounted and leave the table in
   * place.
   */
  protected readonly showFlightLoad = computed(
    () => !!this.display()?.flightLoad && this.segment().showFlightLoad && !this.isCounted(),
  );
  protected readonly showWatchlist = computed(() => {
    // With other tools, such as `cobus`, only an admin can watch a flight.
    const isWatchable = ['ticketing', 'listing'].includes(this.toolKey()) || this.isCobusAdmin();
    return this.showFlightLoad() && isWatchable && !this.cargoSeats();
  });
  protected readonly showWaitList = computed(() => {
    const isOffered = !!this.display()?.waitList && this.segment().showWaitList && !this.isCounted();
    // Cargo overrides the rest: the list shows even if the search offers none or has counted the
    // seats.
    return isOffered || !!this.cargoSeats();
  });

  constructor() {
    // `ion-icon` finds an icon by its name only once it is registered.
    addIcons({ chevronForwardOutline, informationCircleOutline, timeOutline });
  }
}
