/*
 * Checks that the checkout reports each booking page that arrives, and a card when asked to, as
 * long as the search behind them is known. Without a search, only the response time is still
 * logged.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookingPageService } from './booking-page.service';
import { FlightCheckoutAnalyticsService } from './flight-checkout-analytics.service';

const request = { transportingAirlines: ['nv'], departureAirportCode: ['LIS', 'JFK'], dates: ['2027-03-28'] };

it.each([
  ['the search that has led to it', { id: 's1', request, segments: { 1: {}, 2: {} } }, 1],
  ['nothing that nobody knows after a reload', undefined, 0],
])('reports each booking page and card with %s', (_, search, times) => {
  const info = signal<object | undefined>(undefined);
  const [logBeginCheckout, logAddPaymentInfo] = [vi.fn(), vi.fn()];
  const analyticsService = {
    startResponseTime: vi.fn(),
    logResponseTimeEvent: vi.fn(),
    logBeginCheckout,
    logAddPaymentInfo,
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      FlightCheckoutAnalyticsService,
      { provide: BookingPageService, useValue: { toolKey: 'ticketing', info, search } },
      { provide: AnalyticsService, useValue: analyticsService },
    ],
  });
  const analytics = TestBed.inject(FlightCheckoutAnalyticsService);
  // Runs the effect once while `info` is still undefined, which must not count as an arrival.
  TestBed.tick();
  expect(logBeginCheckout).not.toHaveBeenCalled();
  // Two distinct objects, because a signal that is set to the same value notifies nobody. Each
  // needs a tick of its own: effects run once for all changes before a tick, so a single one would
  // report one page instead of two.
  for (const page of [{}, {}]) {
    info.set(page);
    TestBed.tick();
  }
  analytics.logAddPaymentInfo('$62.40');

  expect(analyticsService.logResponseTimeEvent).toHaveBeenCalledWith('Flights', 'Flight Checkout');
  expect(logBeginCheckout).toHaveBeenCalledTimes(2 * times);
  expect(logAddPaymentInfo).toHaveBeenCalledTimes(times);
  if (!times) return;
  // The quantity is the number of keys in `segments`, here 1 and 2; the airline and the airport
  // are the first of their lists.
  const item = { item_name: 'nv', item_category: 'Flight ticketing', item_category_2: 'LIS', quantity: 2 };
  expect(logBeginCheckout.mock.lastCall![0].items).toEqual([expect.objectContaining(item)]);
  const price = '$62.40';
  expect(logAddPaymentInfo.mock.lastCall![0]).toMatchObject({ value: price, items: [{ ...item, price }] });
});
