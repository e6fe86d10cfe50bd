import { _ } from '@ngx-translate/core';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { PricedRoom } from '../booking-sums';

/** What a room costs, and when. Who pays at the hotel pays for the room alone there. */
export const dueTotal = ({ room, sums }: PricedRoom) =>
  isPaidAtHotel(room)
    ? { label: _('total_due_checkin'), time: _('pay_later'), amount: sums.dueAtCheckin }
    : { label: _('total_due_today'), time: _('pay_now'), amount: sums.dueToday };
