import type { Cabin } from './aircraft.ts';
import type { Flight } from './flight.ts';
import type { Seats } from './seats.ts';

type Telling = 'number' | 'percent' | 'face' | 'never';

const others: Record<string, Telling | undefined> = {
  TL: 'face',
  AR: 'face',
  OK: 'percent',
  HA: 'percent',
  G4: 'never',
  SY: 'never',
};

/** How an airline tells its free seats. */
export const tellingOf = (airline: string): Telling => others[airline] ?? 'number';

/** The free seats of a cabin, as the airline tells them. */
export function toldSeats(flight: Flight, cabin: Cabin, seats: Seats): { value: string } | { face: string } {
  const [free, all] = [seats.free(flight, cabin), flight.aircraft.seats[cabin]];
  switch (tellingOf(flight.airline)) {
    case 'number':
      return { value: `${free}/${all}` };
    case 'percent':
      return { value: `${Math.max(0, Math.round((100 * free) / all))}%` };
    case 'face':
      return { face: free >= 10 ? 'happy' : free > 0 ? 'fair' : 'sad' };
    case 'never':
      return { value: 'N/A' };
  }
}
