/*
 * Runs searches through the real service and store, and reads back both lists of recent airports
 * as joined codes. Both searches share one store, so the second builds on what the first left
 * behind.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import {
  selectArrivalAirportRecentSearches,
  selectDepartureAirportRecentSearches,
} from '@app/core/store/shared/shared.selectors';
import { Leg } from '@app/flights/search/flight-search.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { RecentAirportsService } from './recent-airports.service';

it('puts the airports of a search first, each once, and departures apart from arrivals', () => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const store = TestBed.inject(Store);
  const search = (...routes: string[]) => {
    const legs = routes.map((route) => {
      const [departure_location, arrival_location] = route.split(' ');
      return { departure_location, arrival_location } as Leg;
    });
    TestBed.inject(RecentAirportsService).remember(legs);
    return [selectDepartureAirportRecentSearches, selectArrivalAirportRecentSearches].map((select) =>
      store
        .selectSignal(select)()
        ?.map(({ airport_code }) => airport_code)
        .join(),
    );
  };
  // The legs are remembered in turn, and each new airport goes to the front: departures get LIS,
  // then JFK before it.
  expect(search('LIS JFK', 'JFK LIS')).toEqual(['JFK,LIS', 'LIS,JFK']);
  // LIS was second among the departures and moves up without a duplicate; MIA is new among the
  // arrivals.
  expect(search('LIS MIA')).toEqual(['LIS,JFK', 'MIA,LIS,JFK']);
});
