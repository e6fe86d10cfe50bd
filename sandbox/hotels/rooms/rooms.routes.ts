import type { FastifyRequest } from 'fastify';
import { bookableCurrencies } from '../../core/currencies.ts';
import type { Routes } from '../../feature.ts';
import { date, digits, fields, filled, oneOf } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { findHotel } from '../catalogue.ts';
import { isBookable, isFull } from '../rates.ts';
import { rooms } from '../search-query.ts';
import { roomsOf } from './rooms.ts';

const soldOut = () =>
  new Refusal({ error_code: 'SoldOut', error_description: 'This hotel has no rooms for these dates.' });

/** The rooms of the hotel, and the currency of their prices. */
function offered(request: FastifyRequest) {
  const { id, checkin, checkout, currency, ...query } = fields(request.query, {
    id: filled,
    checkin: date,
    checkout: date,
    rooms: digits,
    'guests[]': rooms,
    currency: oneOf(...bookableCurrencies),
  });
  const stay = { checkin, checkout, guests: [query['guests[]']].flat() };
  const hotel = findHotel(id);
  if (Number(query.rooms) !== stay.guests.length) {
    throw new Refusal({ error_code: 'InvalidGuests', error_description: 'Each room needs its guests.' });
  }
  if (!isBookable(stay)) {
    throw new Refusal({ error_code: 'InvalidDates', error_description: 'Nobody can stay on these dates.' });
  }
  if (isFull(hotel, stay)) throw soldOut();
  return {
    rooms: roomsOf(hotel, stay, currency, request),
    meta: { summary: { applied_currency_exchange_rate: { to: currency } } },
  };
}

export const hotelRooms: Routes = (api) => {
  api.get('/api/v1/rooms.json', offered);

  api.get('/api/v1/rooms/:id.json', (request) => {
    const { rid } = fields(request.query, { rid: filled });
    const { rooms, meta } = offered(request);
    const room = rooms.find(({ room_id }) => room_id === rid);
    if (!room) throw soldOut();
    return { room, meta };
  });
};
