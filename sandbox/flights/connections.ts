import type { Airport } from '../core/airports.ts';
import { dayAfter } from '../core/local-time.ts';
import { milesFlown } from '../core/miles.ts';
import { flying } from './flight-numbers.ts';
import { minutesBetween, type Flight } from './flight.ts';
import { knownConnections } from './known-flights.ts';
import { isLarge, linksOf } from './links.ts';
import { flightCalled, flightsBetween } from './timetable.ts';

/** What is booked as one: a flight, or several in a row. */
export type Journey = readonly Flight[];

/** On whose flights one may be, and how many minutes one needs between two of them. */
interface Terms {
  airlines: readonly string[];
  least: number;
}

/** Minutes between two flights. */
const LEAST_CONNECTION = 45;
/** So many more one waits to stay with an airline. */
const LOYALTY = 120;
/** Connections that are offered beside the flights without a stop, on the shortest ways that the airlines fly. */
const usual = { ways: 5, connections: 24 };
/** Here lists get as long as they can. */
const busiest: Record<string, typeof usual | undefined> = { 'JFK MIA': { ways: 25, connections: 300 } };
const MOST = 300;

const milesOf = (way: readonly Airport[]) =>
  way.slice(1).reduce((miles, airport, index) => miles + milesFlown(way[index], airport), 0);

/** Over one large airport, or over two where there is none between. The shortest first. */
function waysBetween(from: Airport, to: Airport): Airport[][] {
  const [after, before] = [linksOf(from), linksOf(to)].map((links) => links.filter(isLarge));
  const overOne = after.filter((airport) => before.includes(airport)).map((stop) => [from, stop, to]);
  const overTwo = () =>
    after.flatMap((first) =>
      before.filter((second) => linksOf(first).includes(second)).map((second) => [from, first, second, to]),
    );
  return (overOne.length ? overOne : overTwo()).sort((one, other) => milesOf(one) - milesOf(other));
}

export const lastOf = (journey: Journey) => journey.at(-1) as Flight;

/** "TL402-HA84" */
export const namesOf = (journey: Journey) => journey.map(({ airline, number }) => airline + number).join('-');

/** From the first departure to the last arrival. */
export const minutesOf = (journey: Journey) => minutesBetween(journey[0].departure, lastOf(journey).arrival);

export const isInTime = (journey: Journey, before: Journey) =>
  journey[0].departure.moment > lastOf(before).arrival.moment;

/** Each journey goes on with the next flight, or with a later one of the same airline if that costs little time. */
function goOn(journeys: readonly Journey[], to: Airport, terms: Terms): Journey[] {
  const arrivals = journeys.map((journey) => lastOf(journey).arrival);
  const days = new Set(arrivals.flatMap(({ day }) => [day, dayAfter(day)]));
  const onward = [...days].flatMap((day) => flightsBetween(arrivals[0].airport, to, day, terms.airlines));
  return journeys.flatMap((journey) => {
    const { airline, arrival } = lastOf(journey);
    const wait = ({ departure }: Flight) => minutesBetween(arrival, departure);
    const rank = (flight: Flight) => wait(flight) + (flight.airline === airline ? 0 : LOYALTY);
    const [next] = onward
      .filter((flight) => wait(flight) >= terms.least)
      .sort((one, other) => rank(one) - rank(other));
    return next ? [[...journey, next]] : [];
  });
}

function journeysAlong([from, ...stops]: Airport[], day: string, terms: Terms): Journey[] {
  const first = flightsBetween(from, stops[0], day, terms.airlines).map((flight): Journey => [flight]);
  return stops
    .slice(1)
    .reduce((journeys, stop) => (journeys.length ? goOn(journeys, stop, terms) : []), first);
}

/** "TL 402 LIS, HA 84 FRA": each leaves as soon as it can. */
export function knownJourney(names: string, day: string): Journey {
  return names.split(', ').reduce<Journey>((journey, name) => {
    const arrival = journey.at(-1)?.arrival;
    const flight = flightCalled(name, arrival?.day ?? day);
    const isGone = arrival && flight.departure.moment < arrival.moment;
    return [...journey, isGone ? flightCalled(name, dayAfter(arrival.day)) : flight];
  }, []);
}

function connectionsBetween(from: Airport, to: Airport, day: string, terms: Terms): Journey[] {
  const { ways, connections } = busiest[`${from.code} ${to.code}`] ?? usual;
  const found: Journey[][] = [];
  for (const way of waysBetween(from, to)) {
    if (found.length === ways) break;
    const journeys = journeysAlong(way, day, terms);
    if (journeys.length) found.push(journeys);
  }
  return found
    .flat()
    .sort((one, other) => minutesOf(one) - minutesOf(other))
    .slice(0, connections);
}

const waitsOf = (journey: Journey) =>
  journey.slice(1).map(({ departure }, before) => minutesBetween(journey[before].arrival, departure));

/**
 * All ways to get from one airport to another on a day: first the flights without a stop, then connections with at
 * least so many minutes between two flights.
 */
export function journeysBetween(
  from: Airport,
  to: Airport,
  day: string,
  airlines = flying,
  least = LEAST_CONNECTION,
): Journey[] {
  const known = (knownConnections[`${from.code} ${to.code}`] ?? [])
    .map((names) => knownJourney(names, day))
    .filter((journey) => journey.every(({ airline }) => airlines.includes(airline)))
    .filter((journey) => waitsOf(journey).every((minutes) => minutes >= least));
  return [
    ...flightsBetween(from, to, day, airlines).map((flight) => [flight]),
    ...known,
    ...connectionsBetween(from, to, day, { airlines, least }),
  ].slice(0, MOST);
}
