/** First and business class, or economy. */
export type Cabin = 'F' | 'Y';

export interface Aircraft {
  /** As load keys name it. */
  type: string;
  manufacturer: string;
  model: string;
  seats: Record<Cabin, number>;
}

const built = (type: string, name: string, F: number, Y: number): Aircraft => {
  const [manufacturer, model] = name.split(' ');
  return { type, manufacturer, model, seats: { F, Y } };
};

export const aircraft = {
  C80: built('C80', 'Corvane 80', 0, 84),
  H12: built('H12', 'Halden H12', 12, 168),
  C22: built('C22', 'Corvane 220', 16, 264),
  C30: built('C30', 'Corvane 300', 28, 210),
  H40: built('H40', 'Halden H40', 16, 264),
};

const { C80, H12, ...longHaul } = aircraft;

/** What usually flies so far. Of the large ones each flight has its own, by a number from 0 to 1. */
export function aircraftFor(miles: number, chance: number): Aircraft {
  if (miles < 350) return C80;
  if (miles < 1800) return H12;
  const large = Object.values(longHaul);
  return large[Math.floor(chance * large.length)];
}
