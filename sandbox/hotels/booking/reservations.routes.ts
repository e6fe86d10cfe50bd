import type { FastifyRequest } from 'fastify';
import { bookableCurrencies } from '../../core/currencies.ts';
import type { Routes } from '../../feature.ts';
import { marked } from '../../server/authorization.ts';
import { breakConnection } from '../../server/faults.ts';
import {
  boolean,
  date,
  digits,
  email,
  fields,
  filled,
  listOf,
  number,
  oneOf,
  optional,
  record,
  text,
} from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { findHotel } from '../catalogue.ts';
import { offerOf, type Offer } from '../rooms/offer.ts';
import type { Stay } from '../rates.ts';
import { offeredRoom, type OfferedRoom } from '../rooms/rooms.ts';
import { withPictures } from '../rooms/rooms.routes.ts';
import { costsOf } from './costs.ts';
import { confirmationOf } from './confirmation.ts';
import { paymentOf } from './payment.ts';

const refused = (error_code: string, error_description: string) =>
  new Refusal({ error_code, error_description });

const form = {
  rest_booking_token: filled,
  hotel_id: filled,
  booking_currency: oneOf(...bookableCurrencies),
  email,
  payment_info: record,
  room_occupancies: listOf(record),
  insurance: record,
  is_multiple_booking: boolean,
  acceptNonRefundable: optional(boolean),
  trip_reason: oneOf('Business', 'Leisure'),
  platform: oneOf('App'),
  pre_reservation_id: optional(filled),
  resuming: optional(boolean),
};

/** The people of each room, who have to be those that the room was offered for. */
function guestsOf(occupancies: Record<string, unknown>[], offered: readonly string[]) {
  const guests = occupancies.map((occupancy) =>
    fields(occupancy, { adults: number, children: listOf(number), first_name: filled, last_name: filled }),
  );
  const people = guests.map(({ adults, children }) => [adults, ...children].join());
  if (people.join('|') !== offered.join('|')) {
    throw refused('INVALID_GUESTS', 'The room was offered for other guests.');
  }
  return guests;
}

/** Who is insured, for the days of the stay. */
function travelersOf(insurance: Record<string, unknown>, { checkin, checkout }: Stay) {
  if (!Object.keys(insurance).length) return [];
  const { travelers } = fields(insurance, {
    from: oneOf(checkin),
    to: oneOf(checkout),
    travelers: listOf(record),
  });
  const traveler = { first_name: filled, last_name: filled, email, birth_date: date, passenger_id: text };
  return travelers.map((given) => fields(given, traveler));
}

/** What the body wants to book, if there is such an offer. */
function readBooking(body: unknown) {
  const booking = fields(body, form);
  const offer = offerOf(booking.rest_booking_token);
  const offered = offeredRoom(offer);
  if (!offered) throw refused('INVALID_RESTBOOKINGTOKEN', 'There is no such offer.');
  const { room } = offered;
  if (booking.hotel_id !== room.hotel_id || booking.booking_currency !== offer.currency) {
    throw refused('INVALID_OFFER', 'The offer is for another hotel or currency.');
  }
  if (room.refundable_verbose === 'NO REFUNDABLE' && !booking.acceptNonRefundable) {
    throw refused('NOT_ACCEPTED', 'Nobody has accepted that nothing is refunded.');
  }
  const guests = guestsOf(booking.room_occupancies, offer.stay.guests);
  const insured = travelersOf(booking.insurance, offer.stay);
  return { ...booking, ...offered, offer, guests, insured };
}

/** The old offer is void, and the new one is held for the member. Some suppliers tell little of it. */
function priceChanged(request: FastifyRequest, offer: Offer, change: number): Refusal {
  const changed = { ...offer, change: offer.change * change };
  const room = offeredRoom(changed)?.room as OfferedRoom;
  const { display_rate, subtotal, taxes_and_fees, total_discount_amount, total } = room;
  const few = {
    displayRate: display_rate,
    subtotal,
    taxesAndFees: taxes_and_fees,
    totalDiscountAmount: total_discount_amount,
    total,
  };
  return new Refusal({
    price_changed: true,
    rest_booking_token: room.rest_booking_token,
    pre_reservation_id: request.world.hotels.bookings.hold(request.session.member, room.rest_booking_token),
    room_reservation_info: { room: change > 1 ? withPictures(room, request) : few },
  });
}

export const hotelReservations: Routes = (api) => {
  api.get('/api/v1/hotels/check_reservation', marked('x-requested-with'), ({ query, session, world }) => {
    const { hotelId, checkIn, checkOut } = fields(query, {
      hotelId: digits,
      checkIn: date,
      checkOut: date,
      responsableAdultFirstName0: filled,
      "responsableAdultLastName'0": filled,
    });
    return world.trips.hotelStays
      .similar(session.member, findHotel(`000${hotelId}`), { checkin: checkIn, checkout: checkOut })
      .map(({ id, hotel, checkin, checkout }) => ({
        hotel_name: hotel.name,
        start_date: checkin,
        end_date: checkout,
        itinerary_id: id,
      }));
  });

  api.post('/api/v1/hotels/reservations.json', (request, reply) => {
    const { member } = request.session;
    const { core, hotels, payments, rewards, trips } = request.world;
    const { bookings } = hotels;
    const booking = readBooking(request.body);
    const { hotel, room, offer, guests, insured, pre_reservation_id: holdId } = booking;
    const isNewRate = ![1, hotel.riseOfPrice].includes(offer.change);
    if (isNewRate && !(booking.resuming && bookings.holds(member, booking.rest_booking_token, holdId))) {
      throw refused('INVALID_RESTBOOKINGTOKEN', 'This rate is not held any more.');
    }
    if (!booking.is_multiple_booking && trips.hotelStays.similar(member, hotel, offer.stay).length) {
      throw refused('BOOKING_IN_PROGRESS', 'You have booked this hotel for these days already.');
    }

    const payment = paymentOf(booking.payment_info, member, payments.cards, room);
    const balance = rewards.credits.balance(member);
    const costs = costsOf(room, offer.currency, insured.length, payment.creditInDollars, balance);
    if (payment.approval) bookings.use(payment.approval, costs);

    const { refusal, change, isLost } = bookings.outcomes.next(member, offer, guests[0].last_name);
    if (refusal) throw refused(...refusal);
    if (change) throw priceChanged(request, offer, change);

    if (holdId) bookings.held.delete(holdId);
    if (costs.creditInDollars) rewards.credits.spend(member, costs.creditInDollars);
    const stay = trips.hotelStays.add({ ...offer.stay, member, hotel, room, costs });
    core.outbox.send({ kind: 'mail', to: booking.email, ...confirmationOf(stay, payment.means) });
    if (!isLost) return { itinerary_id: stay.id };
    breakConnection(request);
    return reply.hijack();
  });

  api.post('/api/v1/hotels/reservations/denyPreReservation', ({ body, session, world }) => {
    const { pre_reservation_id } = fields(body, { pre_reservation_id: filled });
    const { held } = world.hotels.bookings;
    if (held.get(pre_reservation_id)?.member === session.member) held.delete(pre_reservation_id);
    return {};
  });
};
