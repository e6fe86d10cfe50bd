/*
 * Filters the flights of a segment and puts them in the chosen order. Flights first pass the
 * filters for good loads and sold-out ones; then a table gives, for each way of sorting, a
 * function that derives a comparable key from a flight. The keys are numbers or texts padded so
 * that their alphabetical order is the order in time.
 */
import { addDays } from '@app/core/dates/day';
import { isAvailable } from '@app/flights/card/flight-rules';
import { Flight } from '@app/flights/card/flight.model';
import { GoodLoads } from '@app/flights/search/anywhere/good-loads';
import { minutesOf } from './filters/flight-filters';
import { FlightSort } from './flight-search-params';

/** What the page itself does with the flights of a segment. All other filters are the API's. */
export interface FlightChoice {
  sortBy: FlightSort;
  hideSoldout: boolean;
  /**
   * Has no effect unless sold-out flights are hidden: it is only passed on to the check for
   * availability.
   */
  isConfirmedDiscount: boolean;
  /** Only these, if there are any. */
  goodLoadsFlights: GoodLoads['flights'];
}

/**
 * Null keeps the order in which the flights came. The Record type demands an entry for each sort,
 * so a new one can't be forgotten here.
 */
const orders: Record<FlightSort, ((flight: Flight) => number | string) | null> = {
  recommended: null,
  'time-total': ({ flightDetailsParams: { totTravelTime } }) =>
    typeof totTravelTime === 'string' ? minutesOf(totTravelTime) : totTravelTime,
  'time-depart': ({ segments: [{ departureTime, departureMeridian }] }) =>
    timeOfDay(departureTime, departureMeridian),
  // Compared as text, so "NV200" comes before "NV30". A flight without a number gets an empty key
  // and goes first.
  airline: ({ flightDetailsParams }) => flightDetailsParams.flightNumber ?? '',
  'time-arrival': ({ segments }) => {
    // The last segment decides when the journey ends. Leaving on 2027-03-28 and landing at 12:10
    // AM with a dayDiff of 1 gives "2027-03-29 00:10", which sorts after every time on the 28th.
    const { departureDate, dayDiff, arrivalTime, arrivalMeridian } = segments[segments.length - 1];
    return `${addDays(departureDate, dayDiff)} ${timeOfDay(arrivalTime, arrivalMeridian)}`;
  },
};

/** The flights that fit, in the chosen order. */
export function arrangeFlights(flights: readonly Flight[], choice: FlightChoice): Flight[] {
  const { sortBy, hideSoldout, isConfirmedDiscount, goodLoadsFlights } = choice;
  const goodLoads = new Set(goodLoadsFlights.map(({ flight_number }) => flight_number));
  // An empty set switches the first condition off instead of removing all flights. With several
  // segments, one with good loads is enough.
  const fitting = flights.filter(
    (flight) =>
      (!goodLoads.size || flight.segments.some(({ flightNumber }) => isAmong(goodLoads, flightNumber))) &&
      (!hideSoldout || isAvailable(flight, isConfirmedDiscount)),
  );
  const order = orders[sortBy];
  if (!order) return fitting;
  // Each key is worked out once, before sorting. The mapping also makes a new array, and flights
  // with equal keys keep their order because the sort is stable.
  return fitting
    .map((flight) => ({ flight, place: order(flight) }))
    .sort((one, other) => (one.place < other.place ? -1 : Number(one.place > other.place)))
    .map(({ flight }) => flight);
}

/** "0123" is flight 123. */
const isAmong = (numbers: ReadonlySet<string>, number: string) =>
  numbers.has(number) || numbers.has(String(parseInt(number, 10)));

/** "1:05" with "PM" is "13:05". */
function timeOfDay(time: string, meridian: string): string {
  // The remainder turns 12 into 0 before the afternoon's 12 hours are added: "12:05" with "AM"
  // becomes "00:05", "12:30" with "PM" stays "12:30".
  const [hours, minutes] = time.split(':');
  const hour = (Number(hours) % 12) + (meridian === 'PM' ? 12 : 0);
  return `${String(hour).padStart(2, '0')}:${minutes}`;
}
