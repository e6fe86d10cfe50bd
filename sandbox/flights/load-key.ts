import dayjs from 'dayjs';
import { airportWith } from '../core/airports.ts';
import type { Cabin } from './aircraft.ts';
import { twelveHours, type Flight } from './flight.ts';
import { findFlight } from './timetable.ts';

/** Names a cabin of a flight: "H40;NV;1284;2027-06-07;LIS;JFK;1045AM;Y". */
export function loadKeyOf({ aircraft, airline, number, departure, arrival }: Flight, cabin: Cabin): string {
  const time = twelveHours(departure.time).replace(/[: ]/g, '').padStart(6, '0');
  const ends = [departure.airport.code, arrival.airport.code];
  return [aircraft.type, airline, number, departure.day, ...ends, time, cabin].join(';');
}

/** As flights are told with them. A cabin that the aircraft doesn't have has no key. */
export function loadKeysOf(flight: Flight) {
  const { Y, F } = flight.aircraft.seats;
  return {
    flightLoadKeyEconomy: Y ? loadKeyOf(flight, 'Y') : '',
    flightLoadKeyFirst: F ? loadKeyOf(flight, 'F') : '',
  };
}

/** Nothing for a key that the API has not made. */
export function readLoadKey(key: string): { flight: Flight; cabin: Cabin } | undefined {
  const [, airline, number, day, from, , , cabin] = key.split(';');
  const airport = airportWith(from);
  const isDay = dayjs(day).format('YYYY-MM-DD') === day;
  const flight = airport && isDay && findFlight(airline, number, day, airport);
  const isMade = flight && loadKeyOf(flight, cabin as Cabin) === key && flight.aircraft.seats[cabin as Cabin];
  return isMade ? { flight, cabin: cabin as Cabin } : undefined;
}
