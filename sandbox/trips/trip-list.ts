import type { Member } from '../account/member.ts';
import { day } from '../core/days.ts';
import { digits, fields, oneOf } from '../server/fields.ts';

/** Both "YYYY-MM-DD". */
type DatesOf<Trip> = (trip: Trip) => readonly [first: string, last: string];

/** What is still to come, the next one first, or what is over, the last one first. */
export function tripsInOrder<Trip>(trips: readonly Trip[], isPast: boolean, datesOf: DatesOf<Trip>): Trip[] {
  const found = trips
    .filter((trip) => datesOf(trip)[1] < day(0) === isPast)
    .sort((one, other) => datesOf(one)[0].localeCompare(datesOf(other)[0]));
  return isPast ? found.reverse() : found;
}

/** Cuts out the page that a query asks for. */
export function pageOf<Trip>(trips: readonly Trip[], query: unknown): Trip[] {
  const page = fields(query, { page_number: digits, page_size: digits });
  const [number, size] = [Number(page.page_number), Number(page.page_size)];
  return trips.slice((number - 1) * size, number * size);
}

/** Which half of the trips a query asks for, and under which name it goes out. */
export function halfOf(query: unknown, past: 'past' | 'history') {
  const isPast = past in (query as object);
  fields(query, { [isPast ? past : 'future']: oneOf('true') });
  return { isPast, key: isPast ? 'history_reservations' : 'reservations' };
}

/** Who shares a trip, for those with whom it is shared. */
export const referrerOf = ({ record: { member } }: Member, asker: Member) =>
  member === asker.record.member
    ? undefined
    : { first_name: member.first_name, last_name: member.last_name, member_email: member.email };
