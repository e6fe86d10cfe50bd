import { parseGuestsParam } from '@app/hotels/search/guests-param.model';

/** A room in which there is still a place for a co-traveler. */
export interface AvailableRoom {
  /** From 1. */
  order: number;
  spotsLeft: number;
}

/** Each adult has a place. One in the first room is the member's own. */
export const availableRooms = (guests: string, coTravelers: { room?: number }[]): AvailableRoom[] =>
  parseGuestsParam(guests)
    .map(({ adults }, index) => {
      const order = index + 1;
      const taken = coTravelers.filter(({ room }) => room === order).length;
      return { order, spotsLeft: adults - taken - (index === 0 ? 1 : 0) };
    })
    .filter(({ spotsLeft }) => spotsLeft > 0);
