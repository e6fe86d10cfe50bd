/** What the clocks of a place show. */
export interface LocalTime {
  /** "YYYY-MM-DD" */
  day: string;
  /** "19:45" */
  time: string;
}

const HOUR = 3_600_000;
const formats = new Map<string, Intl.DateTimeFormat>();

/** How far the clocks of a zone are ahead of UTC at a moment. All is in milliseconds. */
function offsetAt(zone: string, moment: number): number {
  let format = formats.get(zone);
  if (!format) {
    format = new Intl.DateTimeFormat('en', { timeZone: zone, timeZoneName: 'longOffset' });
    formats.set(zone, format);
  }
  // "6/7/2027, GMT-04:00", and "GMT" alone for none.
  const [, sign, hours, minutes] = /([+-])(\d\d):(\d\d)$/.exec(format.format(moment)) ?? [];
  if (!sign) return 0;
  return Number(`${sign}1`) * (Number(hours) + Number(minutes) / 60) * HOUR;
}

export function localTimeAt(zone: string, moment: number): LocalTime {
  const [day, time] = new Date(moment + offsetAt(zone, moment)).toISOString().split('T');
  return { day, time: time.slice(0, 5) };
}

export function momentOf(zone: string, { day, time }: LocalTime): number {
  const asIfUtc = Date.parse(`${day}T${time}Z`);
  // The clocks may change between the two.
  return asIfUtc - offsetAt(zone, asIfUtc - offsetAt(zone, asIfUtc));
}

export const dayAfter = (day: string) => new Date(Date.parse(day) + 24 * HOUR).toISOString().slice(0, 10);
