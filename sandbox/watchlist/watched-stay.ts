import dayjs from 'dayjs';
import { moment, weekday } from '../core/days.ts';
import { places } from '../core/places.ts';
import { hotelCalled, hotelsIn } from '../hotels/catalogue.ts';
import { spread } from '../hotels/hotel-kinds.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { hasRooms, priceOf, toTheCent, type Stay } from '../hotels/rates.ts';
import { chosenRoom, roomsOf } from '../hotels/rooms/rooms.ts';

/** A stay whose price a member follows. */
export interface WatchedStay extends Stay {
  hotel: Hotel;
  /** Its place in the hotel's list. Without one all rooms are watched. */
  room?: number;
  /** In UTC. */
  since: string;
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

/** Its prices so far, looked up every other day. The latest one is the rate of now. */
export function historyOf({ hotel, since }: WatchedStay, rate: number) {
  const checks = Math.floor(dayjs().diff(since, 'day') / 2) + 1;
  const trend = 0.05 * spread(hotel.number, 2) - 0.01;
  return Array.from({ length: checks }, (_, index) => {
    const before = checks - 1 - index;
    const change = trend * before + 0.06 * spread(before, 3);
    return { price: toTheCent(rate * (1 + change)), created_at: moment(-2 * before) };
  });
}

/** From Monday to Friday, in so many weeks. */
const week = (weeks: number) => ({ checkin: weekday(1, weeks), checkout: weekday(5, weeks) });

/** Each is followed in another way. */
export function ordinaryStays(): WatchedStay[] {
  const since = moment(-24);
  const couple = { guests: ['2'], since };
  return [
    { hotel: hotelCalled('Hotel Ribeira Nova'), room: 0, ...week(3), ...couple },
    { hotel: hotelCalled('The Alder House'), ...week(6), ...couple },
    // The last of its rooms is gone once it is chosen.
    { hotel: hotelCalled('The Changing Guard'), room: 4, ...week(5), ...couple },
    { hotel: hotelCalled('Hotel Sol y Palma'), room: 0, ...week(8), ...couple },
    { hotel: hotelCalled('Hotel Sol y Palma'), ...week(12), guests: ['2,5,9', '1'], since },
  ];
}

/** In all places, every other one in a certain room. */
export const fiftyStays = (): WatchedStay[] =>
  places
    .flatMap((place) => hotelsIn(place).slice(0, 4))
    .slice(0, 50)
    .map((hotel, index) => ({
      hotel,
      room: index % 2 ? undefined : 0,
      ...week(2 + (index % 9)),
      guests: ['2'],
      since: moment(-24),
    }));
