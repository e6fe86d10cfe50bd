import { moment } from '../core/days.ts';
import type { Cabin } from '../flights/aircraft.ts';
import { twelveHours, type Flight } from '../flights/flight.ts';
import { loadKeysOf } from '../flights/load-key.ts';
import type { Seats } from '../flights/seats.ts';
import { tellingOf } from '../flights/telling.ts';

/** What the app says of a flight that is to be watched. */
export interface FlightRecord {
  transportingCarrier: string;
  flightNumber: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
  /** "YYYY-MM-DD" */
  departureDate: string;
  /** The app names the day of the departure. */
  arrivalDate: string;
  /** "10:45 am" */
  departureTime: string;
  arrivalTime: string;
  entitlement: string;
  /** Empty where the flight has no such class. */
  flightLoadKeyEconomy: string;
  flightLoadKeyFirst: string;
}

/** A flight whose free seats a member follows. */
export interface WatchedFlight {
  flight: Flight;
  cabin: Cabin;
  record: FlightRecord;
  /** In UTC. */
  updatedAt: string;
}

export function recordOf(flight: Flight): FlightRecord {
  const { airline, number, departure, arrival } = flight;
  return {
    transportingCarrier: airline,
    flightNumber: number,
    departureAirportCode: departure.airport.code,
    arrivalAirportCode: arrival.airport.code,
    departureDate: departure.day,
    arrivalDate: arrival.day,
    departureTime: twelveHours(departure.time).toLowerCase(),
    arrivalTime: twelveHours(arrival.time).toLowerCase(),
    entitlement: 'sa',
    ...loadKeysOf(flight),
  };
}

export const newlyWatched = (flight: Flight, cabin: Cabin, record = recordOf(flight)): WatchedFlight => ({
  flight,
  cabin,
  record,
  updatedAt: moment(0),
});

/** The free seats as the airline tells them. */
export function statusOf(
  { flight, cabin }: WatchedFlight,
  seats: Seats,
): { value: string } | { face: string } {
  const [free, all] = [seats.free(flight, cabin), flight.aircraft.seats[cabin]];
  switch (tellingOf(flight.airline)) {
    case 'number':
      return { value: `${free}/${all}` };
    case 'percent':
      return { value: `${seats.percentFree(flight, cabin)}%` };
    case 'face':
      return { face: free >= 10 ? 'happy' : free > 0 ? 'fair' : 'sad' };
    case 'never':
      return { value: 'N/A' };
  }
}
