import type { Member } from '../account/member.ts';
import { weekday } from '../core/days.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import type { Hotel } from '../hotels/hotel.ts';
import type { Stay } from '../hotels/rates.ts';
import { roomsOf } from '../hotels/rooms/rooms.ts';

interface AbandonedRoom {
  hotel: Hotel;
  stay: Stay;
  roomId: string;
}

/** The room that each member took to the checkout last, until it is booked. */
export class AbandonedRooms {
  private readonly rooms = new Map<Member, AbandonedRoom>();

  constructor(ordinary: Member) {
    const hotel = hotelCalled('Hotel Ribeira Nova');
    const stay = { checkin: weekday(1, 3), checkout: weekday(5, 3), guests: ['2'] };
    const [{ room_id: roomId }] = roomsOf(hotel, stay, 'USD');
    this.remember(ordinary, { hotel, stay, roomId });
  }

  of(member: Member): AbandonedRoom | undefined {
    return this.rooms.get(member);
  }

  remember(member: Member, room: AbandonedRoom): void {
    this.rooms.set(member, room);
  }

  /** It is booked, or another room in its hotel. */
  forget(member: Member, hotel: Hotel): void {
    if (this.of(member)?.hotel === hotel) this.rooms.delete(member);
  }
}
