import { moment, weekday } from '../core/days.ts';

/** What the app says of a flight that is to be watched. */
export interface Flight {
  transportingCarrier: string;
  flightNumber: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
  /** "YYYY-MM-DD" */
  departureDate: string;
  arrivalDate: string;
  /** "10:45 am" */
  departureTime: string;
  arrivalTime: string;
  entitlement: string;
  flightLoadKeyEconomy: string;
  flightLoadKeyFirst: string;
}

/** The free seats as an airline tells them: in numbers, as a face, or not at all. */
interface LoadStatus {
  value?: string;
  face?: string;
}

/** A flight whose free seats a member follows. */
export interface WatchedFlight {
  flight: Flight;
  serviceClass: 'F' | 'Y';
  /** What each check finds, from the first one on. */
  loadAt: (check: number) => LoadStatus;
  checks: number;
  /** Of the last check, in UTC. */
  updatedAt: string;
}

const seats = (check: number) => ({ value: `${42 - ((5 * check) % 43)}/264` });

export const newlyWatched = (flight: Flight, serviceClass: 'F' | 'Y'): WatchedFlight => ({
  flight,
  serviceClass,
  loadAt: seats,
  checks: 0,
  updatedAt: moment(0),
});

const faces = ['happy', 'fair', 'sad'];

/** Each airline tells its loads in another way. */
const samples = (): [
  name: string,
  from: string,
  to: string,
  day: string,
  departure: string,
  arrival: string,
  loadAt: WatchedFlight['loadAt'],
][] => [
  ['NV 1284', 'LIS', 'JFK', weekday(1, 3), '10:45 am', '1:50 pm', seats],
  ['TL 402', 'JFK', 'LIS', weekday(5, 3), '7:05 am', '7:20 pm', (check) => ({ face: faces[check % 3] })],
  // An airline without a mark.
  ['G4 77', 'BOS', 'MIA', weekday(3, 5), '12:10 pm', '3:42 pm', () => ({ value: 'N/A' })],
  ['MR 6', 'OSL', 'BCN', weekday(6, 7), '9:30 pm', '12:55 am', () => ({})],
];

export const ordinaryFlights = (): WatchedFlight[] =>
  samples().map(([name, from, to, day, departureTime, arrivalTime, loadAt], index) => {
    const [transportingCarrier, flightNumber] = name.split(' ');
    const loadKey = `738;${transportingCarrier};${flightNumber};${day};${from};${to};${departureTime};Y`;
    const flight = {
      transportingCarrier,
      flightNumber,
      departureAirportCode: from,
      arrivalAirportCode: to,
      departureDate: day,
      // The app sends the day of the departure.
      arrivalDate: day,
      departureTime,
      arrivalTime,
      entitlement: 'sa',
      flightLoadKeyEconomy: loadKey,
      flightLoadKeyFirst: '',
    };
    return { ...newlyWatched(flight, 'Y'), loadAt, updatedAt: moment(-1 - 2 * index) };
  });
