import { decode } from '@app/core/http/decode';

/** Who sleeps in a room. */
export interface RoomGuests {
  adults: number;
  childrenAges: (number | string)[];
}

/**
 * Rooms and their guests as one text: "2,5,7|1" is two adults with children of five and seven, and one adult in a
 * second room.
 */
export const parseGuestsParam = (text: string): RoomGuests[] =>
  text.split('|').map((room) => {
    const [adults, ...childrenAges] = room.split(',');
    return { adults: parseInt(adults, 10), childrenAges };
  });

/** The same text where an address has it percent-encoded, or in brackets. */
export const plainGuestsParam = (text = ''): string => decode(text).replace(/[[\]]/g, '');

export const buildGuestsParam = (rooms: RoomGuests[]): string =>
  rooms.map(({ adults, childrenAges }) => [adults, ...childrenAges].join()).join('|');

/** Further rooms have two adults; the last ones go first. */
export function resizeGuestsParam(rooms: number, text: string): string {
  const held = parseGuestsParam(text);
  const wanted = Array.from({ length: rooms }, (_, index) => held[index] ?? { adults: 2, childrenAges: [] });
  return buildGuestsParam(wanted);
}

export const totalGuestsFromParam = (text: string): number =>
  parseGuestsParam(text).reduce((sum, { adults, childrenAges }) => sum + adults + childrenAges.length, 0);
