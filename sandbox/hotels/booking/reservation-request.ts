/*
 * Turns the unchecked body of a booking into typed values that agree with the offer it names. The
 * form is checked first, then the token leads to the offer and its room, and hotel, currency,
 * acceptance, guests and insurance are compared with them. The first mismatch throws, so a caller
 * gets a complete booking or none.
 */
import { bookableCurrencies } from '../../core/currencies.ts';
import {
  boolean,
  date,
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
import { refused } from '../../server/refusal.ts';
import type { Stay } from '../rates.ts';
import { offerOf } from '../rooms/offer.ts';
import { offeredRoom } from '../rooms/rooms.ts';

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

/**
 * Both lists of fields apply to one entry each.
 */
const guest = { adults: number, children: listOf(number), first_name: filled, last_name: filled };
/**
 * The passenger_id is text and not filled, so that an empty one passes.
 */
const traveler = { first_name: filled, last_name: filled, email, birth_date: date, passenger_id: text };

/** By room. They have to be those that the rooms were offered for. */
function guestsOf(occupancies: Record<string, unknown>[], { guests: offered }: Stay) {
  const guests = occupancies.map((occupancy) => {
    const { first_name: firstName, last_name: lastName, adults, children } = fields(occupancy, guest);
    return { firstName, lastName, adults, children };
  });
  // Two adults with children of 5 and 7 become '2,5,7', and rooms are joined by bars. Number and
  // order of rooms and children must therefore match the offer, and an empty list fails against
  // '2'.
  const people = guests.map(({ adults, children }) => [adults, ...children].join());
  if (people.join('|') === offered.join('|')) return guests;
  throw refused('INVALID_GUESTS', 'The rooms were offered for other guests.');
}

/** Who is insured, for the days of the stay. */
function insuredOf(insurance: Record<string, unknown>, { checkin, checkout }: Stay) {
  // An empty object means that nobody is insured.
  if (!Object.keys(insurance).length) return [];
  // With a single allowed value each, the insured days must be exactly those of the stay.
  const days = { from: oneOf(checkin), to: oneOf(checkout) };
  const { travelers } = fields(insurance, { ...days, travelers: listOf(record) });
  return travelers.map((given) => {
    const { passenger_id: id, first_name: firstName, last_name: lastName } = fields(given, traveler);
    return { id, firstName, lastName };
  });
}

/** What a body wants to book, if there is such an offer. */
export function readBooking(body: unknown) {
  const booking = fields(body, form);
  const offer = offerOf(booking.rest_booking_token);
  const offered = offeredRoom(offer);
  if (!offered) throw refused('INVALID_RESTBOOKINGTOKEN', 'There is no such offer.');
  const { room } = offered;
  if (booking.hotel_id !== room.hotel_id || booking.booking_currency !== offer.currency) {
    throw refused('INVALID_OFFER', 'The offer is for another hotel or currency.');
  }
  if (room.refundable_verbose === 'NO REFUNDABLE' && !booking.acceptNonRefundable) {
    throw refused('INVALID_ACCEPTANCE', 'The guest has to know that nothing is given back.');
  }
  // What was offered is spread last and wins over fields of the same name in the body.
  return {
    ...booking,
    ...offered,
    offer,
    guests: guestsOf(booking.room_occupancies, offer.stay),
    insured: insuredOf(booking.insurance, offer.stay),
  };
}
