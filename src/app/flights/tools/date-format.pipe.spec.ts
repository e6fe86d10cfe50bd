/*
 * Checks the pipe's formats, its conversion to UTC, and that 'N/A' and undefined come back as they
 * are.
 */
import { DateFormatPipe } from './date-format.pipe';

// 23:30 at -05:00 is 04:30 UTC on the following day, hence Mar 6.
it.each([
  ['2019-03-05', 'ddd, MMM DD', undefined, 'Tue, Mar 05'],
  ['2019-03-05', 'dddd, MMMM Do YYYY', undefined, 'Tuesday, March 5th 2019'],
  ['2019-03-05T23:30:00-05:00', 'MMM D, HH:mm', 'utc', 'Mar 6, 04:30'],
  ['N/A', 'MMM D', 'utc', 'N/A'],
  [undefined, 'MMM D', undefined, undefined],
])('writes %s as "%s" (%s): %s', (value, format, zone, text) => {
  expect(new DateFormatPipe().transform(value, format, zone)).toBe(text);
});
