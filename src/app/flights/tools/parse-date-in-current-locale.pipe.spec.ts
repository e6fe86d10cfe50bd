/*
 * Runs the pipe on dates in English and checks that words and order follow the language, and that
 * unreadable, empty or undefined input gives an empty text.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/es';
import { ParseDateInCurrentLocalePipe } from './parse-date-in-current-locale.pipe';

it.each([
  ['en', 'Tue, 05 Mar 24', 'ddd, DD MMM YY', 'Tue, Mar 05'],
  ['en', '2024-03-05', 'YYYY-MM-DD', 'Tue, Mar 05'],
  ['es', 'Mon, 05 Aug 24', 'ddd, DD MMM YY', 'lun., 5 ago'],
  ['es', 'N/A', 'ddd, DD MMM YY', ''],
  ['es', '', 'YYYY-MM-DD', ''],
  ['es', undefined, 'YYYY-MM-DD', ''],
])('in "%s", "%s" (%s) becomes "%s"', (language, value, format, text) => {
  dayjs.locale(language);
  // The locale of dayjs is global, so later tests would inherit Spanish without this.
  onTestFinished(() => void dayjs.locale('en'));
  expect(new ParseDateInCurrentLocalePipe().transform(value, format, 'ddd, MMM DD')).toBe(text);
});
