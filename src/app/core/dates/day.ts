import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';

dayjs.extend(localizedFormat);

const isoFormat = 'YYYY-MM-DD';

/** "2027-03-28" */
export interface StayDays {
  checkinIso: string;
  checkoutIso: string;
}

/** A day of travel as "2027-03-28", so many days from today. */
export const dayFromToday = (days = 0) => dayjs().add(days, 'day').format(isoFormat);

export const addDays = (day: string, days: number) => dayjs(day).add(days, 'day').format(isoFormat);

/** From 1 for a Monday to 7 for a Sunday. */
export const weekdayOf = (day: string) => dayjs(day).day() || 7;

/** The nights between two days. */
export const nightsBetween = (from: string, to: string) => dayjs(to).diff(from, 'day');

/** "Mar 28, 2027", as the member's language writes it. Only to show: it can't be read back. */
export const shownDay = (day: string) => dayjs(day).format('ll');

/** "Mar 08", as the member's language writes it. */
export const shortDay = (day: string) => inLanguage(day, { month: 'short', day: '2-digit' });

/** "Mon, Mar 08", as the member's language writes it. */
export const shownWeekday = (day: string) =>
  inLanguage(day, { weekday: 'short', month: 'short', day: '2-digit' });

/** "Mar 08, 2027": the day always has two digits. */
export const shownPaddedDay = (day: string) => shownDay(day).replace(/\b\d\b/, '0$&');

/** "Mar, 2027", or "avr. 2027" where the language cuts the month with a full stop. */
export const shownMonth = (day: string) => dayjs(day).format('MMM, YYYY').replace('.,', '.');

/** "Mar 28, 2027 - Mar 31, 2027": a second line begins with the second day. */
export const shownStay = ({ checkinIso, checkoutIso }: StayDays) =>
  `${shownDay(checkinIso)}\u00a0- ${shownDay(checkoutIso)}`;

/** Its order of day and month too. */
const inLanguage = (day: string, format: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(dayjs.locale(), format).format(dayjs(day).toDate());

/** The day in a text of a link or an old record; nothing if there is none. */
export function readDay(text: unknown): string | undefined {
  const day = dayjs(typeof text === 'string' && text ? text : null);
  return day.isValid() ? day.format(isoFormat) : undefined;
}
