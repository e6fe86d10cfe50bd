/*
 * Sums up the chosen flight in a single button: city, airlines, times, added days, travel time and
 * stops. The `flight` input is the one source: `segments` is read from it, and the times, days,
 * stops and airline names are computed from `segments`, so a new cart entry refreshes the whole
 * card. A click changes nothing here; it emits `edit`, and the parent decides what follows.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pencilOutline } from 'ionicons/icons';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { daysLater, endsOf } from './flight-rules';
import { FlightCartEntry } from './flight.model';

/** The outbound flight that was chosen, above the return flights. */
@Component({
  selector: 'orvo-flight-selected-card',
  imports: [IonIcon, TranslatePipe, UcwordsPipe],
  template: `
    <button type="button" (click)="edit.emit()">
      <span>
        <b>{{ 'flights.outbound' | translate }}</b>
        {{ 'flights.to_city' | translate: { city: last().arrivalCity } }}
        <small>{{ airlines() | ucwords }}</small>
      </span>
      <span>
        <b>
          {{ times() }}
          @if (dayDifference(); as days) {
            <sup>+{{ days }}</sup>
          }
        </b>
        <small>{{ travelTime() }}, {{ stops() }}</small>
      </span>
      <ion-icon name="pencil-outline" aria-hidden="true" />
    </button>
  `,
  styleUrl: './flight-selected-card.component.scss',
})
export class FlightSelectedCardComponent {
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly flightsHelper = inject(FlightsHelper);

  /** With its flights. */
  readonly flight = input.required<FlightCartEntry>();
  /** The member wants another one. */
  readonly edit = output();

  private readonly segments = computed(() => this.flight().info.segments ?? []);
  protected readonly last = computed(() => this.segments()[this.segments().length - 1]);
  protected readonly dayDifference = computed(() => daysLater(this.segments()));
  /**
   * Without `flightDetailsParams` the total counts as 0, so that the helper still gets a value.
   */
  protected readonly travelTime = computed(() =>
    this.flightsHelper.travelTime(this.flight().info.flightDetailsParams?.totTravelTime ?? 0),
  );
  protected readonly stops = computed(() => this.flightResultsService.getNumberOfStopsLabel(this.segments()));
  /**
   * The departure comes first, and a leading zero is dropped: "10:45" "AM" and "01:50" "PM" become
   * "10:45 AM-1:50 PM".
   */
  protected readonly times = computed(() =>
    endsOf(this.segments()[0], this.last())
      .map(({ time, meridian }) => `${time} ${meridian}`)
      .join('-'),
  );
  /** "Norvane Air (NV)" is also called by its name alone. */
  protected readonly airlines = computed(() => {
    const names = this.segments().map(({ airlineName }) => airlineName.split('(')[0].trim());
    // Two segments of one airline give its name once; a Set keeps the order in which the names
    // first came.
    return [...new Set(names)].join(', ');
  });

  constructor() {
    addIcons({ pencilOutline });
  }
}
