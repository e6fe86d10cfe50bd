/** How an airline tells its free seats: as a number, in percent, as a face, or not at all. */
export type Telling = 'number' | 'percent' | 'face' | 'never';

const others: Record<string, Telling | undefined> = {
  TL: 'face',
  AR: 'face',
  OK: 'percent',
  HA: 'percent',
  G4: 'never',
  SY: 'never',
};

export const tellingOf = (airline: string): Telling => others[airline] ?? 'number';
