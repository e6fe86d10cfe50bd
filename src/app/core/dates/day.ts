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

/** The nights between two days. Where the clocks change at midnight, a day is an hour short of one. */
export const nightsBetween = (from: string, to: string) => Math.round(dayjs(to).diff(from, 'day', true));

/**
 * Days as text: names of months and weekdays are in the member's language, their order and signs are the same in all.
 */
const shownAs = (form: string) => (day: string) => dayjs(day).format(form);

/** "Mar 28, 2027": alone among these, it follows the language in its order too. */
export const shownDay = shownAs('ll');

/** "Mar 08" */
export const shortDay = shownAs('MMM DD');

/** "Mar 8" */
export const dayAndMonth = shownAs('MMM D');

/** "Mon, Mar 08" */
export const shownWeekday = shownAs('ddd, MMM DD');

/** "Mon, Mar 08, 2027" */
export const shownWeekdayAndYear = shownAs('ddd, MMM DD, YYYY');

/** "Mar 08, 2027" */
export const shownPaddedDay = shownAs('MMM DD, YYYY');

/** "08 Mar 2027" */
export const shownExpiry = shownAs('DD MMM YYYY');

/** "Mar, 2027" */
export const shownMonth = shownAs('MMM, YYYY');

/** "Mon, Mar 08 - Thu, Mar 11", of the days that are known: a second line begins with the second day. */
export const shownWeekdays = (days: readonly (string | undefined)[]) =>
  days.flatMap((day) => (day ? shownWeekday(day) : [])).join('\u00a0- ');

/** "Mar 28, 2027 - Mar 31, 2027": a second line begins with the second day. */
export const shownStay = ({ checkinIso, checkoutIso }: StayDays) =>
  `${shownDay(checkinIso)}\u00a0- ${shownDay(checkoutIso)}`;

/** How the months begin in the app's languages. */
const months = [
  /^(jan|ene|янв)/i,
  /^(feb|fév|фев)/i,
  /^(mar|мар)/i,
  /^(apr|abr|avr|апр)/i,
  /^(may|mai|май|мая)/i,
  /^(jun|juin|июн)/i,
  /^(jul|juil|июл)/i,
  /^(aug|ago|aoû|авг)/i,
  /^(sep|сен)/i,
  /^(oct|окт)/i,
  /^(nov|ноя)/i,
  /^(dec|dic|déc|дек)/i,
];

/**
 * The day in a text of a link, the API or an old record, whatever the time zone: "2027-03-28", "28-03-2027", or as
 * `shownDay` writes it in any of the app's languages. Nothing if there is none.
 */
export function readDay(text: unknown): string | undefined {
  if (typeof text !== 'string') return undefined;
  const day =
    text.match(/^\d{4}-\d\d-\d\d/)?.[0] ??
    text
      .match(/^(\d\d)-(\d\d)-(\d{4})$/)
      ?.slice(1)
      .reverse()
      .join('-') ??
    readShownDay(text);
  // There is no 31st of June.
  return day && addDays(day, 0) === day ? day : undefined;
}

function readShownDay(text: string): string | undefined {
  const [day] = text.match(/\b\d{1,2}\b/) ?? [];
  const [year] = text.match(/\b\d{4}\b/) ?? [];
  // The words between them are shorter.
  const [name = ''] = text.match(/\p{L}{3,}/u) ?? [];
  const month = months.findIndex((beginning) => beginning.test(name)) + 1;
  return day && year && month
    ? [year, String(month).padStart(2, '0'), day.padStart(2, '0')].join('-')
    : undefined;
}
