/*
 * Finds the fare of a journey in a cabin: from the table if it is there, or else worked out from
 * airline and distance. No day goes into it, so a journey costs the same whenever it is flown.
 */
import { chance } from '../core/chance.ts';
import { milesFlown } from '../core/miles.ts';
import type { Cabin } from './aircraft.ts';
import { lastOf, namesOf, type Journey } from './connections.ts';

/** Dollars for each passenger. Some are not known before the check-in. */
export type Fare = number | 'N/A';

/** Of known journeys. Others are worked out. */
const known: Record<string, Partial<Record<Cabin, Fare>> | undefined> = {
  NV1284: { Y: 62.4, F: 118 },
  NV1288: { Y: 0 },
  'TL402-HA84': { Y: 48 },
  'MR77-MR177': { Y: 39.5 },
  NV1285: { Y: 62.4, F: 118 },
  NV1289: { Y: 0 },
  SY210: { Y: 71 },
  NV952: { Y: 48.85, F: 92.85 },
  NV954: { Y: 54.35, F: 103.25 },
  'TL403-HA85': { Y: 48 },
  'MR78-UA16-MR76': { Y: 39.5 },
};
/** These airlines don't tell theirs in economy. */
const untold = ['OK', 'F9'];

export function fareOf(journey: Journey, cabin: Cabin): Fare {
  const names = namesOf(journey);
  const fare = known[names]?.[cabin];
  // Compared with undefined because 0 is a fare as well. NV1288 has none for first class here, so
  // that one is worked out.
  if (fare !== undefined) return fare;
  const [{ airline, departure }] = journey;
  if (cabin === 'Y' && untold.includes(airline)) return 'N/A';
  if (cabin === 'Y' && journey.length === 1 && chance(names) < 0.08) return 0;
  const miles = milesFlown(departure.airport, lastOf(journey).arrival.airport);
  // With 1000 miles and a chance of 0.5, economy is 15 + 1000 * 0.014 = 29 dollars, and first
  // class 29 * 1.9 = 55.1. With a connection, the part for the miles is divided by 1.3, which
  // makes 25.8 in economy.
  const economy = 15 + (miles * (0.011 + 0.006 * chance(airline))) / (journey.length === 1 ? 1 : 1.3);
  return Math.round(10 * economy * (cabin === 'F' ? 1.9 : 1)) / 10;
}
