/*
 * Loads the airports of recent flight searches through twin effects, which differ in their actions
 * and in the type sent to the service. Both pass the answer through airportsOf before it goes into
 * the success action, so the reducers get lists already filtered.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as ArrivalActions from './arrival-airport-recent-searches.actions';
import * as DepartureActions from './departure-airport-recent-searches.actions';
import { RecentAirport } from './recent-search.model';
import { RecentSearchesService } from './recent-searches.service';

/** What has a longer code is no airport. */
const airportsOf = (data: RecentAirport[]) => data.filter(({ airport_code }) => airport_code.length < 4);

@Injectable()
export class DepartureAirportRecentSearchesEffects {
  private readonly recentSearchesService = inject(RecentSearchesService);

  readonly load$ = requestEffect({
    on: DepartureActions.loadDepartureAriportRecentSearches,
    call: () => this.recentSearchesService.airports('departure'),
    // A three-letter code such as JFK passes airportsOf (3 < 4), while a four-letter one is
    // dropped before the list is stored.
    success: ({ data }) =>
      DepartureActions.loadDepartureAriportRecentSearchesSuccess({ destinations: airportsOf(data) }),
    failure: DepartureActions.loadDepartureAriportRecentSearchesFailure,
  });
}

@Injectable()
export class ArrivalAirportRecentSearchesEffects {
  private readonly recentSearchesService = inject(RecentSearchesService);

  readonly load$ = requestEffect({
    on: ArrivalActions.loadArrivalAriportRecentSearches,
    // 'arrival' has to go with ArrivalActions, as the reducers tell the two lists apart by action
    // alone.
    call: () => this.recentSearchesService.airports('arrival'),
    success: ({ data }) =>
      ArrivalActions.loadArrivalAriportRecentSearchesSuccess({ destinations: airportsOf(data) }),
    failure: ArrivalActions.loadArrivalAriportRecentSearchesFailure,
  });
}
