/*
 * Checks at which local midnight the time for flying anywhere ends.
 */
import { BookingWindow } from '../flight-search.model';
import { endOfWindow } from './good-loads';

it.each([
  ['the day after the last that can be booked', [{ forward: '90' }], 91],
  ['a month where nothing says so', undefined, 31],
])('one may fly anywhere until %s', (_case, windows, days) => {
  // The half past three must fall away: 2 January and 91 days make 3 April, 0:00.
  vi.useFakeTimers({ now: new Date(2027, 0, 2, 15, 30) });
  const calendarBookingWindows = windows as BookingWindow[] | undefined;
  const end = endOfWindow({ searchOption: { calendarBookingWindows } });
  expect(new Date(end)).toEqual(new Date(2027, 0, 2 + days));
});
