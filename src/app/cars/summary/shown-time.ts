import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { inOwnOrder } from '@app/core/dates/date-format.pipe';

dayjs.extend(utc);

/** The same in every time zone: "10:00 AM" and "Mon, Jun 7". */
export function shownTime(datetime: string): { time?: string; day: string } {
  const time = dayjs.utc(datetime || null);
  return time.isValid()
    ? { time: time.format('hh:mm A'), day: time.format(inOwnOrder('ddd, MMM D')) }
    : { day: '' };
}
