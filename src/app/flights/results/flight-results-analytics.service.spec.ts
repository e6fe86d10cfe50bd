/*
 * Feeds overlapping lists of flights to the analytics service and counts the items in each report,
 * to show that seen flights are remembered between calls and that a call without new ones reports
 * nothing.
 */
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { Flight } from '@app/flights/card/flight.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightResultsAnalyticsService } from './flight-results-analytics.service';

it('reports seen flights in runs of nine, all of them again with each new one', () => {
  const logViewItemList = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      FlightResultsAnalyticsService,
      { provide: AnalyticsService, useValue: { logViewItemList } },
    ],
  });
  const analytics = TestBed.inject(FlightResultsAnalyticsService);
  const flights = Array.from({ length: 11 }, (_flight, index) => ({
    flightId: `F${index}`,
    flightDetailsParams: {},
    segments: [{}],
  })) as Flight[];
  // Takes the calls out of the mock as it reads them, so each expectation sees only the reports
  // since the one before.
  const reported = () => logViewItemList.mock.calls.splice(0).map(([{ items }]) => items.length);

  analytics.logSeen('ticketing', flights.slice(0, 3), 1);
  expect(reported()).toEqual([3]);
  analytics.logSeen('ticketing', flights.slice(1, 3), 1);
  expect(reported()).toEqual([]);
  // F2 to F10 bring eight new flights. Together with the three already seen that makes eleven,
  // reported as nine and two.
  analytics.logSeen('ticketing', flights.slice(2), 1);
  expect(reported()).toEqual([9, 2]);
});
