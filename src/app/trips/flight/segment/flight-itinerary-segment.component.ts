/*
 * Prepares what the card of one booked flight shows. The flight and the reservation around it come
 * in as inputs, and computed values derive its ends and its place in the journey from them, so
 * they follow when either input changes. The template calls the small methods for badges and
 * prices, and a wish to see the standby list leaves through an output.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { timeOutline } from 'ionicons/icons';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { money } from '@app/core/i18n/money';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { FlightLoadsComponent } from '@app/flights/loads/flight-loads.component';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { RefundSelection } from '@app/trips/flight/changes/refund-selection.service';
import { endsOf, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { ConfirmationCodeComponent } from './confirmation-code.component';

/** A booked flight: its free seats, who waits for them, and after the last one of a journey who flies. */
@Component({
  selector: 'flight-itinerary-segment',
  imports: [
    AirlineMarkComponent,
    ConfirmationCodeComponent,
    DateFormatPipe,
    FlightLoadsComponent,
    IonCheckbox,
    IonIcon,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-itinerary-segment.component.html',
  styleUrls: ['./booked-flight.scss', './flight-itinerary-segment.component.scss'],
})
export class FlightItinerarySegmentComponent {
  private readonly flightsHelper = inject(FlightsHelper);
  protected readonly selection = inject(RefundSelection);
  /**
   * ShownFlightsService has no provider of its own in the root, so a page or component above this
   * card must provide it.
   */
  protected readonly isLocked = inject(ShownFlightsService).request.isLocked;

  readonly segment = input.required<ItinerarySegment>();
  /** The flights under the same confirmation code. */
  readonly reservation = input.required<readonly ItinerarySegment[]>();
  readonly isHistory = input(false);
  readonly currency = input('USD');
  /** The airline flies cargo: its flights are called by their number alone. */
  readonly cargoLabels = input(false);
  readonly payInAirport = input(false);
  readonly showStandbyListClicked = output<ItinerarySegment>();

  protected readonly ends = computed(() => endsOf(this.segment()));
  /**
   * True for the last flight of the reservation and for one whose successor belongs to another
   * segment group. In groups 1, 1, 2 that holds for the second and third flight. The reservation
   * has to be in the order of travel for this.
   */
  protected readonly isLastOfJourney = computed(() => {
    const group = this.reservation();
    // indexOf compares by identity, so the segment must be the very object in the reservation. A
    // copy would give -1, and the first flight would be taken for the next one.
    const next = group[group.indexOf(this.segment()) + 1];
    return !next || next.segmentGroup !== this.segment().segmentGroup;
  });

  constructor() {
    addIcons({ timeOutline });
  }

  protected badgeOf(status = ''): string | undefined {
    return this.flightsHelper.getBadgeClass(status);
  }

  /**
   * The price may be text or a number. With the currency MXN, '62.4' becomes MX$62.40.
   */
  protected amount(value: string | number): string {
    return money(Number(value), this.currency(), 2);
  }

  /**
   * The conversion matters because the text '0' is truthy by itself. What is no number at all
   * becomes NaN and counts as free too.
   */
  protected readonly isFree = (price: string | number) => !Number(price);
}
