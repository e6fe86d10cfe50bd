import type { aircraft, Cabin } from './aircraft.ts';
import type { Oddity } from './flight.ts';

/** It goes every day, at the same times by the clocks of both places. */
export interface KnownFlight {
  airline: string;
  number: string;
  from: string;
  to: string;
  /** "10:45", in local time. */
  leaves: string;
  arrives: string;
  type: keyof typeof aircraft;
  /** Of others the free seats are worked out. */
  free?: Record<Cabin, number>;
  odd?: Oddity;
}

/** `free` are the seats in first class and in economy. */
export function flight(
  name: string,
  departure: string,
  arrival: string,
  type: KnownFlight['type'],
  free?: readonly [F: number, Y: number],
): KnownFlight {
  const [airline, number] = name.split(' ');
  const [from, leaves] = departure.split(' ');
  const [to, arrives] = arrival.split(' ');
  return { airline, number, from, to, leaves, arrives, type, free: free && { F: free[0], Y: free[1] } };
}
