/*
 * Checks what a search passes on to the API after the form and the filters have updated it, and
 * what it keeps to itself.
 */
import { FlightSearchParams } from './flight-search-params';

it('flies without a stop as the form says, until the filters say otherwise', () => {
  const search = new FlightSearchParams();
  search.update({ only_nonstop_flights: '1' });
  expect(search.toHttpParams()).toMatchObject({ only_nonstop_flights: '1', allotment_program: '' });
  // The first update derived `nonStopOnly` as true. Now `false` is assigned, and `??=` leaves it
  // alone because it isn't nullish, so the request says "0".
  search.update({ only_nonstop_flights: '1', nonStopOnly: false });
  expect(search.toHttpParams().only_nonstop_flights).toBe('0');
});

it('tells the API nothing of what the page does itself', () => {
  const search = new FlightSearchParams();
  const filters = { sortBy: 'airline', hideSoldout: true, bookingWindow: '0500|1159' } as const;
  search.update(filters);
  const request = search.toHttpParams();
  for (const field of Object.keys(filters)) expect(request).not.toHaveProperty(field);
  expect(search.sortBy).toBe('airline');
});
