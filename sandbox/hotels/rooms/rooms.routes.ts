/*
 * Answers the two requests for rooms: all that a hotel offers for a stay, and one of them once it
 * is chosen. Both pass through `readQuery`, which refuses bad input before anything is priced or
 * remembered, then price through `rooms.ts`, and finally swap picture names for addresses in
 * `withPictures`.
 */
import type { FastifyRequest } from 'fastify';
import { bookableCurrencies } from '../../core/currencies.ts';
import { picture } from '../../core/pictures.routes.ts';
import type { Routes } from '../../feature.ts';
import { date, digits, fields, filled, oneOf } from '../../server/fields.ts';
import { refused } from '../../server/refusal.ts';
import { findHotel } from '../catalogue.ts';
import { hasRooms, isBookable } from '../rates.ts';
import { rooms } from '../search-query.ts';
import { chosenRoom, roomsOf } from './rooms.ts';

const soldOut = () => refused('SoldOut', 'There are no rooms left for these dates.');

/** Which rooms are asked for. */
function readQuery(given: unknown, hotelId: string) {
  // For a single room `hotelId` comes from the path, so the `id` in the query has to agree with
  // it.
  const { checkin, checkout, currency, ...query } = fields(given, {
    id: oneOf(hotelId),
    checkin: date,
    checkout: date,
    rooms: digits,
    'guests[]': rooms,
    currency: oneOf(...bookableCurrencies),
  });
  const hotel = findHotel(hotelId);
  const stay = { checkin, checkout, guests: [query['guests[]']].flat() };
  // A single `guests[]` arrives as a string and several as an array. Flattened, there is one entry
  // per room, and their number must equal `rooms`.
  if (Number(query.rooms) !== stay.guests.length)
    throw refused('InvalidGuests', 'Each room needs its guests.');
  if (!isBookable(stay)) throw refused('InvalidDates', 'Nobody can stay on these dates.');
  return { hotel, stay, currency, hasRooms: hasRooms(hotel, stay) };
}

const metaOf = (currency: string) => ({ summary: { applied_currency_exchange_rate: { to: currency } } });

/** The API sends pictures in three ways. */
export function withPictures<Room extends { pictures: readonly string[] }>(
  { pictures, ...room }: Room,
  request: FastifyRequest,
) {
  // A room without pictures gets empty lists, and its `room_image` is undefined.
  const images = pictures.map((name) => picture(request, name));
  return {
    ...room,
    room_image: images.at(0),
    images,
    room_images: images.map((large) => ({ options: { large } })),
  };
}

export const hotelRooms: Routes = (api) => {
  api.get('/api/v1/rooms.json', (request) => {
    const { id } = fields(request.query, { id: filled });
    const { hotel, stay, currency, hasRooms } = readQuery(request.query, id);
    // Stands before the check for free rooms, so a hotel that is sold out is remembered as viewed
    // too.
    request.world.home.recentHotels.views.remember(request.session.member, { hotel, ...stay });
    if (!hasRooms) throw soldOut();
    const rooms = roomsOf(hotel, stay, currency).map((room) => withPictures(room, request));
    return { rooms, meta: metaOf(currency) };
  });

  api.get('/api/v1/rooms/:id.json', (request) => {
    const { rid } = fields(request.query, { rid: filled });
    const { hotel, stay, currency, hasRooms } = readQuery(
      request.query,
      (request.params as { id: string }).id,
    );
    // False when the hotel is full, undefined when the id is unknown or the room is gone. Both end
    // as sold out.
    const room = hasRooms && chosenRoom(hotel, stay, currency, rid, request.world.hotels.bookings.untold);
    if (!room) throw soldOut();
    // Only a room that could really be chosen is remembered as abandoned.
    request.world.home.abandonedRooms.remember(request.session.member, { hotel, stay, roomId: rid });
    return { room: withPictures(room, request), meta: metaOf(currency) };
  });
};
