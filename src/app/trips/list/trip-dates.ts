import { readDay, shownDay, shownWeekday } from '@app/core/dates/day';

/** "Mon, Jun 07 - Fri, Jun 11"; days of other years have their year: "Jan 9, 2028". */
export function shownTripDates(...days: string[]): string {
  const year = String(new Date().getFullYear());
  return days
    .flatMap((text) => readDay(text) ?? [])
    .map((day) => (day.startsWith(year) ? shownWeekday(day) : shownDay(day)))
    .join('\u00a0- ');
}
