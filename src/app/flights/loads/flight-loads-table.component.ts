/*
 * Picks the cabins of a segment whose loads can be asked for, and decides by a feature flag
 * whether predictions belong beside them. Once the element marked `predicted` is rendered, a
 * walkthrough of it starts after a second, and it ends when the element or the component goes.
 */
import { Component, computed, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline, refreshOutline, sparklesOutline } from 'ionicons/icons';
import { Subject } from 'rxjs';
import { selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { Flight, FlightSegment } from '@app/flights/card/flight.model';
import { FlightLoadsComponent } from './flight-loads.component';
import { FlightLoadsPredictionComponent } from './predictions/flight-loads-prediction.component';
import { PredictionsWalkthroughService } from './predictions/predictions-walkthrough.service';

/** How many seats of each cabin of a segment are free, and for some members also how many will be. */
@Component({
  selector: 'flight-loads-table',
  imports: [FlightLoadsComponent, FlightLoadsPredictionComponent, IonIcon, TranslatePipe],
  templateUrl: './flight-loads-table.component.html',
  styleUrl: './flight-loads-table.component.scss',
  host: { '[class.stacked]': 'hasPredictions()' },
})
export class FlightLoadsTableComponent {
  private readonly walktroughService = inject(PredictionsWalkthroughService);
  private readonly features = inject(Store).selectSignal(selectFeatureFlags);

  readonly flight = input.required<Flight>();
  readonly segment = input.required<FlightSegment>();
  readonly toolKey = input.required<string>();

  /**
   * A FlightLoadsComponent that gets this as its input asks again on each `true`, provided its
   * `updateOnClick` is off.
   */
  protected readonly updateFlightLoads = new Subject<boolean>();
  /**
   * False as long as there are no flags.
   */
  protected readonly hasPredictions = computed(() => !!this.features()?.includes('flight_load_predictions'));
  /** A connection can have a cabin that this segment lacks. */
  protected readonly cabins = computed(() => {
    const { firstClass, economyClass } = this.flight();
    const { flightLoadKeyFirst, flightLoadKeyEconomy } = this.segment();
    // A cabin needs both its class on the flight and its load key on the segment: with
    // `economyClass` but no `flightLoadKeyEconomy`, economy drops out. The list can be empty. The
    // names are translation keys, which `_` marks but does not translate.
    return [
      { name: _('flights.availability.first'), cabin: firstClass, loadKey: flightLoadKeyFirst },
      { name: _('flights.availability.economy'), cabin: economyClass, loadKey: flightLoadKeyEconomy },
    ].filter(({ cabin, loadKey }) => cabin && loadKey);
  });

  private readonly predicted = viewChild<ElementRef<HTMLElement>>('predicted');

  constructor() {
    addIcons({ informationCircleOutline, refreshOutline, sparklesOutline });
    // Runs again when the element comes or goes. The cleanup runs before that and on destroy;
    // without it, a timer left over could start a tour after the component is gone.
    effect((onCleanup) => {
      if (!this.predicted()) return;
      const start = setTimeout(() => this.explain(), 1000);
      onCleanup(() => {
        clearTimeout(start);
        this.walktroughService.end();
      });
    });
  }

  /**
   * Reads the element anew, as it may have changed since the timer was set. The timer passes no
   * `isAsked`, so the service can tell its call from one that sets it.
   */
  protected explain(isAsked?: boolean): void {
    const column = this.predicted();
    // Its code may have been lost. Nobody needs a tour.
    if (column) this.walktroughService.startWalkthrough(column.nativeElement, isAsked).catch(console.warn);
  }
}
