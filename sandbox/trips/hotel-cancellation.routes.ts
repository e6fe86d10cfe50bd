/*
 * Cancels a whole stay or one room of it. The request passes a row of checks, each of which throws
 * before anything about the rooms is changed; then the rooms are marked as cancelled and a mail
 * goes to the address of the booking. The marks are set on the stored stay itself, so its record
 * and the lists show them from then on.
 */
import { money } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';
import { fields, oneOf, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { hardStays } from './hard-stays.ts';
import { isCancelable, refundsOf } from './hotel-record.ts';
import type { BookedRoom, HotelStay } from './hotel-stays.ts';

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** What is given back for these rooms is what the member was told before. */
function mailOf(stay: HotelStay, rooms: readonly BookedRoom[]) {
  const { hotel, costs } = stay;
  // Refunds stand in the order of `stay.rooms`, so they are picked by index. With refunds of 150
  // and 150.01, cancelling the second room alone announces 150.01. They stay undefined where
  // nobody knows them.
  const refunds = refundsOf(stay)?.filter((_, index) => rooms.includes(stay.rooms[index]));
  return {
    subject: `Your stay in ${hotel.name} is cancelled`,
    text: [
      `${rooms.length} of ${stay.rooms.length} rooms, itinerary ${stay.id}`,
      refunds
        ? `Given back: ${money(sum(refunds), costs.currency)}`
        : 'The hotel will tell you what is given back.',
    ].join('\n'),
    link: `/hotels/reservations/confirmation/${encodeURIComponent(stay.id)}`,
  };
}

export const hotelCancellation: Routes = (api) => {
  api.delete('/profile/reservations/lodgings/:id.json', ({ params, query, session: { member }, world }) => {
    const { core, trips } = world;
    const asked = fields(query, {
      cancel_full_itinerary: oneOf('0', '1'),
      room_confirmation: text,
      platform: oneOf('App'),
    });
    // Nothing is said here about sharing, so somebody who merely shares the stay gets a 404.
    const stay = trips.hotelStays.find((params as { id: string }).id, member);
    const { isOneByOne, refusesFirst } = hardStays[stay.hotel.name] ?? {};
    const isWhole = asked.cancel_full_itinerary === '1';
    // For the whole stay the condition is the same for each room: all are taken, or none if a room
    // is named as well.
    const rooms = stay.rooms.filter(
      ({ confirmation }) => asked.room_confirmation === (isWhole ? '' : confirmation),
    );
    if (!rooms.length || (!isWhole && !isOneByOne)) throw new Refusal({ error: 'There is no such room.' });
    // All or nothing: once one of two rooms is cancelled, asking for the whole stay is refused.
    if (!rooms.every((room) => isCancelable(stay, room))) {
      throw new Refusal({ error: 'This can’t be cancelled any more.' });
    }
    // This comes after the other checks, so that a request which would fail anyway doesn't use up
    // the one refusal.
    if (refusesFirst && !stay.wasRefused) {
      stay.wasRefused = true;
      throw new Refusal({ error: 'The hotel can’t be reached right now. Please try again.' });
    }

    const mail = mailOf(stay, rooms);
    rooms.forEach((room) => (room.isCancelled = true));
    core.outbox.send({ kind: 'mail', to: stay.email, ...mail });
    return { message: isWhole ? 'Your stay has been cancelled.' : 'Your room has been cancelled.' };
  });
};
