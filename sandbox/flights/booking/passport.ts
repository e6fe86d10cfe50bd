import { day } from '../../core/days.ts';
import { date } from '../../server/fields.ts';
import { lastOf } from '../connections.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { insist } from './refuse.ts';

/** It is valid from today at the latest, and until the trip is over. A picker adds a time to the days. */
export function checkPassport(issued: string, expires: string, { choices }: FlightSearch): void {
  const [from, to] = [issued, expires].map((day) => day.split('T')[0]);
  const isOver = choices.some(({ journey }) => lastOf(journey).arrival.day > to);
  insist(date(from) && date(to) && from <= day(0) && !isOver, 'PassportError');
}
