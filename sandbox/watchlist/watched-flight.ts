import { moment } from '../core/days.ts';

/** What the app says of a flight that is to be watched. */
export interface Flight {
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

/** The free seats as an airline tells them: "42/264", a face, or neither. */
interface Load {
  value?: string;
  face?: string;
}

/** A flight whose free seats a member follows. */
export interface WatchedFlight {
  flight: Flight;
  serviceClass: 'F' | 'Y';
  /** How often its load was checked since it is watched. */
  checks: number;
  loadAt: (check: number) => Load;
  /** In UTC. */
  updatedAt: string;
}

export const newlyWatched = (flight: Flight, serviceClass: WatchedFlight['serviceClass']): WatchedFlight => ({
  flight,
  serviceClass,
  checks: 0,
  loadAt: (check) => ({ value: `${47 - ((5 * check) % 48)}/264` }),
  updatedAt: moment(0),
});
