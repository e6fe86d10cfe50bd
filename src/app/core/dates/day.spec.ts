/*
 * Checks the day helpers on plain "YYYY-MM-DD" texts, where the clock, the time zone or the
 * language could shift a result. Tests change the shared state of dayjs, `Date` or `TZ` to do so,
 * and the locale and zone are put back before the next test.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/ru';
import {
  addDays,
  dayFromToday,
  nightsBetween,
  readDay,
  shownPaddedDay,
  shownDay,
  shownMonth,
  shownWeekday,
} from './day';

describe('days of travel', () => {
  it('count across months, leap days and changes of the clock', () => {
    // A minute before midnight in a leap year, months counting from 0: two days on passes the 29th
    // of February.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2028, 1, 28, 23, 59) });
    expect([dayFromToday(), dayFromToday(2)]).toEqual(['2028-02-28', '2028-03-01']);
    expect(addDays('2027-12-30', 3)).toBe('2028-01-02');
    expect(nightsBetween('2027-03-01', '2027-04-30')).toBe(60);
    expect(nightsBetween('2027-10-20', '2027-11-20')).toBe(31);
  });

  it('count where a day has no midnight', () => {
    vi.stubEnv('TZ', 'America/Santiago');
    // Santiago skips midnight on 2027-09-05, so that day begins at 01:00. The next midnight is 23
    // hours away, about 0.96 of a day, which only rounding makes 1.
    expect([1, 2, 3].map((nights) => nightsBetween('2027-09-05', addDays('2027-09-05', nights)))).toEqual([
      1, 2, 3,
    ]);
    vi.unstubAllEnvs();
  });

  it('are shown in the language of the member', () => {
    const shown = () =>
      [shownDay, shownPaddedDay, shownMonth, shownWeekday].map((form) => form('2027-04-05'));
    expect(shown()).toEqual(['Apr 5, 2027', 'Apr 05, 2027', 'Apr, 2027', 'Mon, Apr 05']);
    dayjs.locale('fr');
    expect(shown()).toEqual(['5 avr. 2027', 'avr. 05, 2027', 'avr., 2027', 'lun., avr. 05']);
    dayjs.locale('en');
  });

  it('stay the same when the member flies to another time zone', () => {
    const shown = ['America/New_York', 'Europe/Paris', 'Asia/Tokyo'].map((zone) => {
      vi.stubEnv('TZ', zone);
      return shownWeekday('2027-06-07');
    });
    vi.unstubAllEnvs();
    expect(shown).toEqual(Array(3).fill('Mon, Jun 07'));
  });

  // Numbers with dashes are read day first. "2027-06-31" would roll over to the 1st of July, so it
  // no longer equals itself and is refused.
  it.each([
    ['2027-05-05', '2027-05-05'],
    ['2027-05-05T23:30:00Z', '2027-05-05'],
    ['05-06-2027', '2027-06-05'],
    ['Sep 05, 2027', '2027-09-05'],
    ['28 de sept. de 2027', '2027-09-28'],
    ['2027-06-31', undefined],
    ['31 juin 2027', undefined],
    ['5 soon 2027', undefined],
    ['Invalid Date', undefined],
    ['', undefined],
    [undefined, undefined],
    [['2027-05-05'], undefined],
  ])('are read from %o as %s', (text, day) => {
    expect(readDay(text)).toBe(day);
  });

  it.each(['en', 'es', 'fr', 'ru'])('are read back from the medium form of "%s"', (language) => {
    dayjs.locale(language);
    // Steps of 31 days from the 5th of January reach the 12th of December and touch each month
    // once, as the size of the set confirms.
    const days = Array.from({ length: 12 }, (_, month) => addDays('2027-01-05', month * 31));
    expect(days.map((day) => readDay(shownDay(day)))).toEqual(days);
    expect(new Set(days.map((day) => day.slice(0, 7))).size).toBe(12);
    dayjs.locale('en');
  });
});
