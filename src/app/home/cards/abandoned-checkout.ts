/*
 * Rebuilds the parameters of a hotel checkout from the query string kept on the card, with the
 * days, city and price taken from the card itself.
 */
import { HttpParams } from '@angular/common/http';
import { Params } from '@angular/router';
import { readDay } from '@app/core/dates/day';
import { decode } from '@app/core/http/decode';
import { AbandonHotelCard } from '@app/core/store/shared/home-cards/home-card.model';

/** The days of the stay. */
export const checkoutDays = ({ checkin_date, checkout_date }: AbandonHotelCard) =>
  [checkin_date, checkout_date].map((date) => readDay(date) ?? '');

/** The parameters of the checkout that the member left. */
export function checkoutOf(card: AbandonHotelCard, currency: string): Params {
  const left = new HttpParams({ fromString: card.checkout_url });
  // A repeated name gives several values; without either name the guests end up as an empty text.
  const guests = left.getAll('guests') ?? left.getAll('guests[]') ?? [];
  const [checkin, checkout] = checkoutDays(card);
  const id = left.get('id');
  // Brackets go after decoding, as they may be encoded themselves: "%5B2%2C7%5D" becomes "[2,7]",
  // then "2,7". Without an id in the query all three id fields are null.
  return {
    id,
    hotelId: id,
    hotel_service_id: id,
    destination: card.city ?? '',
    hotelName: card.hotel_name,
    checkin,
    checkout,
    'guests[]': decode(guests.join('|')).replace(/[[\]]/g, ''),
    roomId: decode(left.get('room_id') ?? ''),
    rooms: left.get('rooms'),
    hotelPrice: card.hotel_price,
    currency,
    isAbandonHotel: true,
  };
}
