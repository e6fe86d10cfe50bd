/*
 * Shows where a leg starts and ends, and lets the member pick or swap the two airports. It does
 * not change the leg itself: a choice goes out through selectAirports, and the new leg comes back
 * in through the input. Picking runs through a dialogue that is loaded on demand, and recent
 * searches are written to the store on the way. The flag sent with a choice tells the parent
 * whether the calendar may follow.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { swapHorizontalOutline } from 'ionicons/icons';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import {
  ArrivalAirportRecentSearchesActions,
  DepartureAirportRecentSearchesActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectAirports,
  selectArrivalAirportRecentSearches,
  selectDepartureAirportRecentSearches,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FLY_ANYWHERE } from '@app/search-inputs/places/locations-modal/location-selection';
import { Leg, ToolKey } from '../flight-search.model';

/**
 * Loaded on demand, which keeps the dialogue out of the initial bundle. It is exported so that the
 * leg component can have it fetched before the first tap.
 */
export const loadPlaces = () =>
  import('@app/search-inputs/places/locations-modal/locations-modal.component').then(
    (m) => m.LocationsModalComponent<'airport'>,
  );

export interface ChosenAirports {
  /** Those that have changed. */
  airports: Partial<Leg>;
  /** Whether the days are the next to choose. */
  displayCalendar: boolean;
}

type End = 'departure' | 'arrival';

/** The two airports of a leg. */
@Component({
  selector: 'flight-segment',
  imports: [NgTemplateOutlet, PAGE_PARTS, TranslatePipe],
  templateUrl: './flight-segment.component.html',
  styleUrl: './flight-segment.component.scss',
})
export class FlightSegmentComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly destroyRef = inject(DestroyRef);

  readonly leg = input.required<Leg>();
  readonly swap = input(true);
  /** Its airports are given. */
  readonly isCobusAuthorization = input(false);
  readonly showsMissing = input(false);
  readonly toolKey = input<ToolKey>('ticketing');

  readonly selectAirports = output<ChosenAirports>();

  private readonly airports = this.store.selectSignal(selectAirports);
  private readonly recentDepartures = this.store.selectSignal(selectDepartureAirportRecentSearches);
  private readonly recentArrivals = this.store.selectSignal(selectArrivalAirportRecentSearches);

  /**
   * Departure comes first, then arrival. The list is worked out anew when the leg or the airports
   * in the store change.
   */
  protected readonly ends = computed(() => {
    const { departure_location, departure_location_name, arrival_location, arrival_location_name } =
      this.leg();
    return [
      this.end('departure', _('flights.from'), departure_location, departure_location_name),
      this.end('arrival', _('flights.to'), arrival_location, arrival_location_name),
    ];
  });

  constructor() {
    addIcons({ swapHorizontalOutline });
  }

  /** Asks for the arrival too while there is none. */
  protected async choose(end: End): Promise<void> {
    const isDeparture = end === 'departure';
    // Recent searches are offered under ticketing alone, and flying anywhere only as an arrival
    // there.
    const isTicketing = this.toolKey() === 'ticketing';
    const picked = await this.dialogues.open(loadPlaces(), {
      heading: isDeparture ? _('flights.flying_from') : _('flights.flying_to'),
      inputs: {
        type: 'airport',
        showCurrentLocation: isDeparture,
        recentAirportSearches: isDeparture ? this.recentDepartures() : this.recentArrivals(),
        showRecentSearches: isTicketing,
        showFlyAnywhere: isTicketing && !isDeparture,
        toolKey: this.toolKey(),
      },
    });
    // Stands before the check for an airport, so changed recent searches are kept even if the
    // dialogue closes without a choice.
    if (picked?.updateRecentSearches) {
      const destinations = picked.recentSearches ?? [];
      this.store.dispatch(
        isDeparture
          ? DepartureAirportRecentSearchesActions.updateDepartureAirportRecentSearches({ destinations })
          : ArrivalAirportRecentSearchesActions.updateArrivalAirportRecentSearches({ destinations }),
      );
    }
    // The component may be gone by the time the dialogue closes, and emitting from a destroyed
    // output throws an error.
    if (!picked?.airportCode || this.destroyRef.destroyed) return;

    // Without a display text the code serves as the name, so a name goes out with each code.
    const { airportCode: code, displayText: name = code } = picked;
    const airports = isDeparture
      ? { departure_location: code, departure_location_name: name }
      : { arrival_location: code, arrival_location_name: name };
    this.selectAirports.emit({ airports, displayCalendar: true });
    // The input may still hold the leg from before the emit, which does no harm, as the choice
    // just sent has no arrival in it. The second call is for the arrival, so it cannot call itself
    // again.
    if (isDeparture && !this.leg().arrival_location) await this.choose('arrival');
  }

  /**
   * One filled end is enough to swap: LIS and nothing becomes nothing and LIS. The calendar is not
   * asked for, since the days stay as they are.
   */
  protected onSwap(): void {
    const leg = this.leg();
    if (!leg.departure_location && !leg.arrival_location) return;
    const airports = {
      departure_location: leg.arrival_location,
      departure_location_name: leg.arrival_location_name,
      arrival_location: leg.departure_location,
      arrival_location_name: leg.departure_location_name,
    };
    this.selectAirports.emit({ airports, displayCalendar: false });
  }

  /**
   * The city from the store wins. Until the airports are there, it is cut from the name: "LIS -
   * Field, City of LIS" gives "City of LIS", all that follows the first comma. A name that is only
   * a code gives an empty city.
   */
  private end(end: End, label: string, code: string, name: string) {
    const isAnywhere = code === FLY_ANYWHERE;
    // An airport of an earlier search has only its code.
    const city = this.airports()?.[code]?.city ?? name.split(', ').slice(1).join(', ');
    return { end, label, code, city, isAnywhere };
  }
}
