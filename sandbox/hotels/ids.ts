import type { Hotel } from './hotel.ts';

/** The ways in which the API names a hotel. `orvo` stands beside them. */
export const idsOf = ({ rateKind, number }: Hotel) => ({
  id: `${rateKind}H${number}`,
  hotel_id: `H${number}`,
  displayable_id: `hotel-${number}`,
});

/** Supplier and kind of rate of the long ids, by those of the short ones. */
const prefixes: Record<string, string> = {
  '011': 'EAN:PKG',
  '012': 'EAN:RMP',
  '023': 'PLN:RET',
  '025': 'PLN:AGD',
  '027': 'PLN:BKG',
  '041': 'EPS:PKG',
  '061': 'HBD:PKG',
  '073': 'GAR:GAR',
  '161': 'PCN:PKG',
  '181': 'RTL:PKG',
};

/** "011H42" as "EAN:PKG:H42". Other ids stay as they are. */
export function longForm(id: string): string {
  const prefix = prefixes[id.slice(0, 3)];
  return prefix ? `${prefix}:${id.slice(3)}` : id;
}

/** Where a member has something of the hotel: a watcher, a booking. */
export const longIdOf = (hotel: Hotel) => longForm(idsOf(hotel).id);
