/*
 * Checks DateFormatPipe against fixed texts, with and without UTC, including values that are no
 * date and come back unchanged. The locale of dayjs is shared by the whole module.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';
import { DateFormatPipe } from './date-format.pipe';

it.each([
  ['2019-03-05', 'ddd, MMM DD', undefined, 'Tue, Mar 05'],
  ['2019-03-05', 'dddd, MMMM Do YYYY', undefined, 'Tuesday, March 5th 2019'],
  ['2019-03-05T23:30:00-05:00', 'MMM D, HH:mm', 'utc', 'Mar 6, 04:30'],
  ['N/A', 'MMM D', 'utc', 'N/A'],
  [undefined, 'MMM D', undefined, undefined],
])('writes %s as "%s" (%s): %s', (value, format, zone, text) => {
  expect(new DateFormatPipe().transform(value, format, zone)).toBe(text);
});

it('names the day first where one says it first', () => {
  dayjs.locale('ru');
  const formats = ['MMMM DD', 'dddd, MMM DD YYYY'];
  const texts = formats.map((format) => new DateFormatPipe().transform('2027-06-08', format));
  // Put back before the check, so that a failure leaves no Russian to later tests.
  dayjs.locale('en');
  expect(texts).toEqual(['8 июня', 'вторник, 8 июня 2027']);
});
