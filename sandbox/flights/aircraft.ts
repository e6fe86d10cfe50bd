/** First and business class, or economy. */
export type Cabin = 'F' | 'Y';

export interface Aircraft {
  /** As load keys name it. */
  type: string;
  name: string;
  seats: Record<Cabin, number>;
}

export const aircraft = {
  C80: { type: 'C80', name: 'Corvane 80', seats: { F: 0, Y: 84 } },
  H11: { type: 'H11', name: 'Halden H11', seats: { F: 32, Y: 0 } },
  H12: { type: 'H12', name: 'Halden H12', seats: { F: 12, Y: 168 } },
  C22: { type: 'C22', name: 'Corvane 220', seats: { F: 16, Y: 264 } },
  C30: { type: 'C30', name: 'Corvane 300', seats: { F: 28, Y: 210 } },
  H40: { type: 'H40', name: 'Halden H40', seats: { F: 16, Y: 264 } },
  // Freighters have some seats in the cockpit, and some behind it.
  H4F: { type: 'H4F', name: 'Halden H40 Freighter', seats: { F: 2, Y: 4 } },
  C3F: { type: 'C3F', name: 'Corvane 300 Freighter', seats: { F: 1, Y: 3 } },
} satisfies Record<string, Aircraft>;

const { C80, H12, C22, C30, H40, H4F, C3F } = aircraft;
const longHaul = [C22, C30, H40];
/** By the cargo airline that flies nothing else. */
const freighters: Record<string, Aircraft | undefined> = { '5Y': H4F, FX: C3F };

/** What an airline flies so far. Of the large ones each flight has its own, by a number from 0 to 1. */
export function aircraftFor(airline: string, miles: number, chance: number): Aircraft {
  const freighter = freighters[airline];
  if (freighter) return freighter;
  if (miles < 350) return C80;
  if (miles < 1800) return H12;
  return longHaul[Math.floor(chance * longHaul.length)];
}
