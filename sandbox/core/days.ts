import dayjs from 'dayjs';

/** "YYYY-MM-DD", so many days from today. */
export const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD');

/** A date and time in UTC, so many days from now. */
export const moment = (fromNow: number) => dayjs().add(fromNow, 'day').toISOString();

/** The same as the remote configuration writes it: "2027-03-28 18:00:00". */
export const remoteMoment = (fromNow: number) => moment(fromNow).slice(0, 19).replace('T', ' ');

/** "YYYY-MM-DD" of a weekday, 0 is Sunday, so many weeks after this one. */
export const weekday = (number: number, weeks: number) =>
  dayjs().day(number).add(weeks, 'week').format('YYYY-MM-DD');

/** How many days later the second one is. */
export const daysBetween = (first: string, second: string) =>
  (Date.parse(second) - Date.parse(first)) / 86_400_000;
