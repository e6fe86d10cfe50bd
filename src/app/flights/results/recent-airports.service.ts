import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { RecentAirport } from '@app/core/store/shared/recent-searches/recent-search.model';
import {
  ArrivalAirportRecentSearchesActions,
  DepartureAirportRecentSearchesActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectArrivalAirportRecentSearches,
  selectDepartureAirportRecentSearches,
} from '@app/core/store/shared/shared.selectors';
import { Leg } from '@app/flights/search/flight-search.model';

const { addDepartureAirportRecentSearches, updateDepartureAirportRecentSearches } =
  DepartureAirportRecentSearchesActions;
const { addArrivalAirportRecentSearches, updateArrivalAirportRecentSearches } =
  ArrivalAirportRecentSearchesActions;

/** The airports of the newest search come first when the member looks for one again. */
@Injectable({ providedIn: 'root' })
export class RecentAirportsService {
  private readonly store = inject(Store);
  private readonly departures = this.store.selectSignal(selectDepartureAirportRecentSearches);
  private readonly arrivals = this.store.selectSignal(selectArrivalAirportRecentSearches);

  remember(legs: readonly Leg[]): void {
    for (const { departure_location, arrival_location } of legs) {
      this.putFirst(
        departure_location,
        this.departures(),
        addDepartureAirportRecentSearches,
        updateDepartureAirportRecentSearches,
      );
      this.putFirst(
        arrival_location,
        this.arrivals(),
        addArrivalAirportRecentSearches,
        updateArrivalAirportRecentSearches,
      );
    }
  }

  private putFirst(
    airport_code: string,
    recent: readonly RecentAirport[] = [],
    add: (props: { destination: RecentAirport }) => Action,
    update: (props: { destinations: RecentAirport[] }) => Action,
  ): void {
    if (!airport_code) return;
    const known = recent.find((airport) => airport.airport_code === airport_code);
    const unknown = {
      airport_code,
      created_at: null,
      id: null,
      member_id: null,
      type: null,
      updated_at: null,
    };
    this.store.dispatch(
      known
        ? update({ destinations: [known, ...recent.filter((airport) => airport !== known)] })
        : add({ destination: unknown }),
    );
  }
}
