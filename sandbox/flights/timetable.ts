import dayjs from 'dayjs';
import { airportWith, type Airport } from '../core/airports.ts';
import { chance } from '../core/chance.ts';
import { dayAfter } from '../core/local-time.ts';
import { milesFlown } from '../core/miles.ts';
import { aircraft, aircraftFor } from './aircraft.ts';
import { flying, linkOf, MOST_A_DAY, numberOf } from './flight-numbers.ts';
import { endAfter, endOn, minutesBetween, type Flight } from './flight.ts';
import type { KnownFlight } from './known-flight.ts';
import { isWhollyKnown, knownFlights } from './known-flights.ts';
import { isLarge, linksOf } from './links.ts';

function knownOn(day: string, { from, to, leaves, arrives, type, ...known }: KnownFlight): Flight {
  const departure = endOn(airportWith(from) as Airport, { day, time: leaves });
  const arrivalOn = (day: string) => endOn(airportWith(to) as Airport, { day, time: arrives });
  const sameDay = arrivalOn(day);
  const arrival = sameDay.moment > departure.moment ? sameDay : arrivalOn(dayAfter(day));
  const minutes = minutesBetween(departure, arrival);
  return { ...known, departure, arrival, minutes, aircraft: aircraft[type] };
}

/** Those that fly on that day. */
const knownFor = (day: string) => knownFlights.filter(({ odd }) => !odd?.rests?.includes(dayjs(day).day()));

/** Each airline flies most ways, and then both there and back. */
const flies = (airline: string, from: Airport, to: Airport) =>
  !isWhollyKnown(from.code, to.code) && chance([from.code, to.code].sort().join(airline)) < 0.6;

/** Of one airline. */
function flightsADay(from: Airport, to: Airport, miles: number): number {
  if (!isLarge(from) || !isLarge(to)) return 1;
  return miles < 700 ? MOST_A_DAY : miles < 2500 ? 2 : 1;
}

/** To the west, against the wind, it takes longer. */
function minutesFlown(from: Airport, to: Airport, miles: number): number {
  const eastward = Math.sin(((to.longitude - from.longitude) * Math.PI) / 180);
  return 5 * Math.round((30 + (60 * miles) / (470 + 35 * eastward)) / 5);
}

/** All over the day, from half past five until half past ten. */
function leavingTime(turn: number, turns: number, chance: number): string {
  const minutes = 330 + 5 * Math.floor((204 * (turn + chance)) / turns);
  return [minutes / 60, minutes % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
}

/** The flights of one airline to its `link`th destination. */
function usualOn(day: string, airline: string, from: Airport, link: number): Flight[] {
  const to = linksOf(from)[link];
  if (!to || !flies(airline, from, to)) return [];
  const miles = milesFlown(from, to);
  const minutes = minutesFlown(from, to, miles);
  const turns = flightsADay(from, to, miles);
  return Array.from({ length: turns }, (_, turn) => {
    const number = numberOf(airline, link, turn);
    const own = chance(airline + number + from.code);
    const departure = endOn(from, { day, time: leavingTime(turn, turns, own) });
    const arrival = endAfter(departure, minutes, to);
    return { airline, number, departure, arrival, minutes, aircraft: aircraftFor(airline, miles, own) };
  });
}

/** The flights of a day from one airport to another, without a stop. The day is that of the departure. */
export function flightsBetween(from: Airport, to: Airport, day: string, airlines = flying): Flight[] {
  const known = knownFor(day).filter(
    (flight) => flight.from === from.code && flight.to === to.code && airlines.includes(flight.airline),
  );
  const link = linksOf(from).indexOf(to);
  return [
    ...known.map((flight) => knownOn(day, flight)),
    ...flying
      .filter((airline) => airlines.includes(airline))
      .flatMap((airline) => usualOn(day, airline, from, link)),
  ];
}

/** One that goes every day: "NV 1284 LIS". */
export function flightCalled(name: string, day: string): Flight {
  const [airline, number, from] = name.split(' ');
  return findFlight(airline, number, day, airportWith(from) as Airport) as Flight;
}

/** The same number may leave from several airports. */
export function findFlight(airline: string, number: string, day: string, from: Airport): Flight | undefined {
  const known = knownFor(day).find(
    (flight) => flight.airline === airline && flight.number === number && flight.from === from.code,
  );
  if (known) return knownOn(day, known);
  if (!flying.includes(airline)) return undefined;
  return usualOn(day, airline, from, linkOf(airline, number)).find((flight) => flight.number === number);
}
