/*
 * Books hotel rooms for a member, looks up stays like the one asked for, and gives up rooms on
 * hold. A booking is read, its rate is checked against what is on hold, and a similar stay may
 * stop it. Then payment and costs are worked out, and a prepared outcome can refuse it or raise
 * the price. Only after that are credits spent, the stay added and the mail sent. A raised price
 * goes back as a refusal with a new token and a new hold, which the next request has to bring
 * along.
 */
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../feature.ts';
import { marked } from '../../server/authorization.ts';
import { breakConnection } from '../../server/faults.ts';
import { date, fields, filled } from '../../server/fields.ts';
import { refused, Refusal } from '../../server/refusal.ts';
import { findHotel } from '../catalogue.ts';
import { tokenOf, type Offer } from '../rooms/offer.ts';
import { withPictures } from '../rooms/rooms.routes.ts';
import { offeredRoom, type OfferedRoom } from '../rooms/rooms.ts';
import { confirmationOf } from './confirmation.ts';
import { costsOf } from './costs.ts';
import { paymentOf } from './payment.ts';
import { readBooking } from './reservation-request.ts';

/** Some suppliers tell little of a new rate, and in words of their own. */
const inShort = (room: OfferedRoom) => ({
  displayRate: room.display_rate,
  subtotal: room.subtotal,
  taxesAndFees: room.taxes_and_fees,
  totalDiscountAmount: room.total_discount_amount,
  total: room.total,
});

/** The same room at another rate, which is held for the member. */
function priceChanged(request: FastifyRequest, offer: Offer, change: number, isUntold = false): Refusal {
  // The factors multiply: an offer at 1.1 that changes by 1.2 is looked up at 1.32. No room at
  // that rate means sold out, and then nothing is noted or held.
  const { room } = offeredRoom({ ...offer, change: offer.change * change }) ?? {};
  if (!room) return refused('ROOM_SOLDOUT', 'This room has just been sold.');
  const { session, world } = request;
  const { bookings } = world.hotels;
  // Noted under the token with change 1, where the booking route looks it up. An offer at 1 that
  // rises by 1.1 comes back at 1.1, equals the note and no longer counts as a new rate.
  if (isUntold) bookings.untold.set(tokenOf({ ...offer, change: 1 }), change);
  return new Refusal({
    price_changed: true,
    rest_booking_token: room.rest_booking_token,
    pre_reservation_id: bookings.hold(session.member, room.rest_booking_token),
    room_reservation_info: isUntold
      ? undefined
      : { room: change > 1 ? withPictures(room, request) : inShort(room) },
  });
}

export const hotelReservations: Routes = (api) => {
  api.get('/api/v1/hotels/check_reservation', marked('x-requested-with'), ({ query, session, world }) => {
    // The guest's names must be there, but the search for similar stays goes by member, hotel and
    // dates alone.
    const { hotelId, checkIn, checkOut } = fields(query, {
      hotelId: filled,
      checkIn: date,
      checkOut: date,
      responsableAdultFirstName0: filled,
      "responsableAdultLastName'0": filled,
    });
    // A hotel without a number of its own goes by one of its other ids.
    const hotel = findHotel(/^\d+$/.test(hotelId) ? `000${hotelId}` : hotelId);
    const stays = world.trips.hotelStays.similar(session.member, hotel, {
      checkin: checkIn,
      checkout: checkOut,
    });
    return stays.map(({ id, checkin, checkout }) => ({
      hotel_name: hotel.name,
      start_date: checkin,
      end_date: checkout,
      itinerary_id: id,
    }));
  });

  api.post('/api/v1/hotels/reservations.json', (request, reply) => {
    const { member } = request.session;
    const { core, home, hotels, payments, rewards, trips } = request.world;
    const { bookings } = hotels;
    const booking = readBooking(request.body);
    const { hotel, room, offer, guests, insured } = booking;

    // At a new rate an offer stays the same one.
    const usualToken = tokenOf({ ...offer, change: 1 });
    const untold = bookings.untold.get(usualToken);
    // Without a note the hotel's own rise is the expected rate. With a rise of 1.2, an offer at
    // 1.2 is usual and one at 1 is new.
    const isNewRate = offer.change !== (untold ?? hotel.riseOfPrice ?? 1);
    const held = bookings.heldBy(member, booking.pre_reservation_id);
    // A new rate passes only when the member resumes with the very token that is held under this
    // reservation id.
    if (isNewRate && !(booking.resuming && held === booking.rest_booking_token)) {
      throw refused('INVALID_RESTBOOKINGTOKEN', 'This rate is not held any more.');
    }
    if (!booking.is_multiple_booking && trips.hotelStays.similar(member, hotel, offer.stay).length) {
      throw refused('BOOKING_IN_PROGRESS', 'You have booked this hotel for these days already.');
    }

    const payment = paymentOf(booking.payment_info, offer, room, payments.cards.of(member));
    const balance = rewards.credits.balance(member);
    const costs = costsOf(room, offer.currency, insured.length, payment.creditInDollars, balance);
    // The approval is used before the outcome is known, so a refused attempt has used it too.
    if (payment.approval) bookings.use(payment.approval, costs);

    // Built from the usual token, so a second attempt at a raised rate has the same key as the
    // first.
    const tried = `${member.record.member.id} ${usualToken}`;
    const { refusal, change, isUntold, isLost } = bookings.outcomes.next(tried, guests[0].lastName) ?? {};
    if (refusal) throw refused(...refusal);
    // A refusal above leaves the hold in place. From here the old hold is done with, and it has to
    // go before a changed price makes a new one.
    bookings.release(member, booking.pre_reservation_id);
    if (change) throw priceChanged(request, offer, change, isUntold);

    if (costs.creditInDollars) rewards.credits.spend(member, costs.creditInDollars);
    const stay = trips.hotelStays.add({
      ...offer.stay,
      member,
      hotel,
      room,
      rooms: guests,
      costs,
      insured,
      payment,
      email: booking.email,
      reason: booking.trip_reason,
    });
    home.abandonedRooms.forget(member, hotel);
    core.outbox.send({ kind: 'mail', to: booking.email, ...confirmationOf(stay, payment.means) });
    if (!isLost) return { itinerary_id: stay.id };
    // The stay is already added and its mail sent, but the client gets no answer. Taking over the
    // reply keeps Fastify from sending one of its own.
    breakConnection(request);
    return reply.hijack();
  });

  api.post('/api/v1/hotels/reservations/denyPreReservation', ({ body, session, world }) => {
    world.hotels.bookings.release(
      session.member,
      fields(body, { pre_reservation_id: filled }).pre_reservation_id,
    );
    return {};
  });
};
