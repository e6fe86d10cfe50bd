import type { Airport } from '../core/airports.ts';
import { localTimeAt, momentOf, type LocalTime } from '../core/local-time.ts';
import type { Aircraft, Cabin } from './aircraft.ts';
import type { Terms } from './booking/terms.ts';

/** Where and when a flight begins or ends. */
export interface FlightEnd extends LocalTime {
  airport: Airport;
  /** Milliseconds since 1970. */
  moment: number;
}

/** What a flight does unlike others. */
export interface Oddity {
  /** In words for people. */
  about?: string;
  /** At which of the two checks before a selection its seats are gone. */
  gone?: 'first' | 'second';
  /** What its selection is answered with. "back" ends the search. */
  refusal?: { error: string; redirect?: 'back' };
  /** Its free seats are told by a ticket, after so many polls. */
  ticket?: { polls: number; isWaiting?: boolean };
  /** It doesn't show its free seats. */
  hidesLoads?: boolean;
  /** On these days of the week it stays on the ground, 0 is Sunday. */
  rests?: readonly number[];
  /** So many are on its stand-by list. */
  standBy?: number;
  /** Of its booking. */
  terms?: Terms;
}

/** One take-off and one landing, on a certain day. */
export interface Flight {
  /** Its code in capitals. */
  airline: string;
  number: string;
  departure: FlightEnd;
  arrival: FlightEnd;
  minutes: number;
  aircraft: Aircraft;
  /** Seats that are free on every day alike. Otherwise they are worked out. */
  free?: Record<Cabin, number>;
  odd?: Oddity;
}

const MINUTE = 60_000;
const zoneOf = (airport: Airport) => airport.zone as string;

/** By the clocks of the airport. */
export const endOn = (airport: Airport, local: LocalTime): FlightEnd => ({
  airport,
  ...local,
  moment: momentOf(zoneOf(airport), local),
});

/** So many minutes after another one. */
export function endAfter(other: FlightEnd, minutes: number, airport: Airport): FlightEnd {
  const moment = other.moment + minutes * MINUTE;
  return { airport, ...localTimeAt(zoneOf(airport), moment), moment };
}

export const minutesBetween = (first: FlightEnd, second: FlightEnd) =>
  (second.moment - first.moment) / MINUTE;

/** "8h 5m" */
export const hoursAndMinutes = (minutes: number) => `${Math.floor(minutes / 60)}h ${minutes % 60}m`;

/** "8:05" */
export const hoursColonMinutes = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;

/** "1:50 PM" of "13:50". */
export function twelveHours(time: string): string {
  const [hours, minutes] = time.split(':');
  return `${Number(hours) % 12 || 12}:${minutes} ${Number(hours) < 12 ? 'AM' : 'PM'}`;
}
