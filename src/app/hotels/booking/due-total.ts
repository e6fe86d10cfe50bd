import { _ } from '@ngx-translate/core';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { PricedRoom } from './booking-sums';

/** What a room costs, and when. Who pays at the hotel pays for the room alone there. */
export const dueTotal = ({ room, sums }: PricedRoom) =>
  isPaidAtHotel(room)
    ? { label: _('total_due_checkin'), time: _('pay_later'), amount: sums.dueAtCheckin }
    : { label: _('total_due_today'), time: _('pay_now'), amount: sums.dueToday };

/** The same in the money in which the card is charged: a hotel may take its own. */
export function chargedTotal(priced: PricedRoom) {
  const { currency, total, is_billable_currency } = priced.room.pay_at_hotel_rate_details ?? {};
  const due = { ...dueTotal(priced), currency: priced.sums.currency };
  return isPaidAtHotel(priced.room) && is_billable_currency && currency && total
    ? { ...due, amount: total, currency }
    : due;
}
