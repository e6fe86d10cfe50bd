import { moment } from '../core/days.ts';
import { spread } from '../hotels/hotel-kinds.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { hasRooms, priceOf, toTheCent, type Stay } from '../hotels/rates.ts';
import { chosenRoom, roomsOf } from '../hotels/rooms/rooms.ts';

/** A stay whose price a member follows. */
export interface WatchedStay extends Stay {
  hotel: Hotel;
  /** Its place in the hotel's list. Without one all rooms are watched. */
  room?: number;
  /** How often its price was looked up so far. */
  checks: number;
}

/** What it costs now. Of all rooms the first one counts, which costs what the hotel's card says. */
export function quoteOf({ hotel, room: index = 0, ...stay }: WatchedStay, currency: string) {
  const room = roomsOf(hotel, stay, currency).at(index);
  const price = priceOf(hotel, stay, currency);
  return {
    room,
    rate: room?.display_rate ?? price.rate,
    totalCost: room?.total_cost ?? price.totalCost,
    isAvailable: !!room && hasRooms(hotel, stay) && !!chosenRoom(hotel, stay, currency, room.room_id),
  };
}

/** How prices come to today's: one that was looked up every other day. */
const course = [1.43, 1.43, 1.33, 1.36, 1.24, 1.27, 1.17, 1.16, 1.2, 1.1, 1.12, 1.02, 1];

/** What a night cost at each check, the latest last. Some hotels have become cheaper, others dearer. */
export function historyOf({ hotel, checks }: WatchedStay, rate: number) {
  const strength = 1.5 * spread(hotel.number, 7) - 0.4;
  return course.slice(-checks).map((factor, index, { length }) => ({
    price: toTheCent(rate * factor ** strength),
    created_at: moment(2 * (index + 1 - length)),
  }));
}
