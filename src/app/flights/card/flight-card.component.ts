/*
 * Derives what the card of a flight shows from its inputs. The values are computed signals, worked
 * out again only when something they read has changed, and the rules for badges, fares and days
 * come from `flight-rules`. The list around it reads `element` and `flight` to find out which
 * flights are on the screen, so both have to stay public.
 */
import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { FlightBadgeComponent } from './flight-badge.component';
import { badgesOf, daysLater, endsOf, fareOf, hasSeveralFares } from './flight-rules';
import { Flight } from './flight.model';
import { RouteEndComponent } from './route-end.component';

/** One flight that was found, with its connections. Those that are sold out can't be tapped. */
@Component({
  selector: 'flight-card',
  imports: [AirlineMarkComponent, FlightBadgeComponent, RouteEndComponent, TranslatePipe],
  templateUrl: './flight-card.component.html',
  styleUrl: './flight-card.component.scss',
})
export class FlightCardComponent {
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly flightsHelper = inject(FlightsHelper);
  /**
   * The list compares it with the targets of its observer, so it must be the host element itself.
   */
  readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly flight = input.required<Flight>();
  readonly isConfirmedDiscount = input(false);
  readonly showPricing = input(false);

  readonly flightCardClicked = output<Flight>();

  private readonly segments = computed(() => this.flight().segments);
  /**
   * What follows the first segment: empty for a flight without a change.
   */
  protected readonly connections = computed(() => this.segments().slice(1));
  protected readonly dayDifference = computed(() => daysLater(this.segments()));
  protected readonly badges = computed(() => badgesOf(this.flight()));
  protected readonly fare = computed(() => fareOf(this.flight(), this.isConfirmedDiscount()));
  protected readonly showFromLabel = computed(() => hasSeveralFares(this.flight()));
  /**
   * A set names each airline once, in the order of travel: NV, XX, NV gives NV, XX.
   */
  protected readonly listOfAirlines = computed(
    () => new Set(this.segments().map(({ airlineCode }) => airlineCode)),
  );
  protected readonly travelTime = computed(() =>
    this.flightsHelper.travelTime(this.flight().flightDetailsParams.totTravelTime),
  );
  protected readonly stops = computed(() => this.flightResultsService.getNumberOfStopsLabel(this.segments()));

  /**
   * With a single segment, the first and the last are the same one.
   */
  protected readonly ends = computed(() => endsOf(this.segments()[0], this.segments().at(-1)));

  /**
   * Only the first segment gives its name here, even if others follow.
   */
  protected readonly flightNumber = computed(() =>
    this.flightResultsService.getFlightName(this.segments()[0]),
  );
}
