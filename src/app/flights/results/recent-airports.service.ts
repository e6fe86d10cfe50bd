/*
 * Moves the airports of a search to the front of two lists in the store, one for departures and
 * one for arrivals. Each leg is taken through both lists, and an airport is either added or, if
 * the list has it, put first.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  ArrivalAirportRecentSearchesActions,
  DepartureAirportRecentSearchesActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectArrivalAirportRecentSearches,
  selectDepartureAirportRecentSearches,
} from '@app/core/store/shared/shared.selectors';
import { Leg } from '@app/flights/search/flight-search.model';

/**
 * What differs between the two lists is only data here, so one loop serves both. `as const` keeps
 * `end` a literal, which lets it index a leg with the right type.
 */
const lists = [
  {
    end: 'departure_location',
    select: selectDepartureAirportRecentSearches,
    add: DepartureAirportRecentSearchesActions.addDepartureAirportRecentSearches,
    update: DepartureAirportRecentSearchesActions.updateDepartureAirportRecentSearches,
  },
  {
    end: 'arrival_location',
    select: selectArrivalAirportRecentSearches,
    add: ArrivalAirportRecentSearchesActions.addArrivalAirportRecentSearches,
    update: ArrivalAirportRecentSearchesActions.updateArrivalAirportRecentSearches,
  },
] as const;

/** All else is the API's to know. */
const newEntry = { created_at: null, id: null, member_id: null, type: null, updated_at: null };

/** The airports of the newest search come first when the member looks for one again. */
@Injectable({ providedIn: 'root' })
export class RecentAirportsService {
  private readonly store = inject(Store);

  remember(legs: readonly Leg[]): void {
    for (const leg of legs) {
      for (const { end, select, add, update } of lists) {
        const airport_code = leg[end];
        if (!airport_code) continue;
        // Read anew for each leg, as the one before may have changed the list.
        const recent = this.store.selectSignal(select)() ?? [];
        const known = recent.find((airport) => airport.airport_code === airport_code);
        // With A, B, C known, C gives C, A, B and keeps its entry with all the API's fields. Only
        // an unknown airport gets a blank one.
        this.store.dispatch(
          known
            ? update({ destinations: [known, ...recent.filter((airport) => airport !== known)] })
            : add({ destination: { ...newEntry, airport_code } }),
        );
      }
    }
  }
}
