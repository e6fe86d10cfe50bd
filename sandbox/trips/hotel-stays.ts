import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day } from '../core/days.ts';
import type { Outbox } from '../core/outbox.ts';
import { costsOf, type Costs } from '../hotels/booking/costs.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { longForm } from '../hotels/ids.ts';
import type { Stay } from '../hotels/rates.ts';
import { roomsOf, type OfferedRoom } from '../hotels/rooms/rooms.ts';
import { Refusal } from '../server/refusal.ts';

/** A stay that a member has booked. */
export interface HotelStay extends Stay {
  /** The long form: "EAN:PKG:778899". */
  id: string;
  member: Member;
  hotel: Hotel;
  room: OfferedRoom;
  costs: Costs;
}

export class HotelStays {
  private readonly all: HotelStay[] = [];
  private lastNumber = 778898;

  constructor({ sample: { ordinary: member } }: Members, outbox: Outbox) {
    const hotel = hotelCalled('Casa do Miradouro');
    const stay = { checkin: day(-12), checkout: day(-9), guests: ['2'] };
    const [room] = roomsOf(hotel, stay, 'USD');
    const { id } = this.add({ ...stay, member, hotel, room, costs: costsOf(room, 'USD') });
    outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: 'How was your stay?',
      text: `Tell others what ${hotel.name} is like.`,
      link: `/hotel-review?${new URLSearchParams({ itinerary_id: `itineraryId-${id}` })}`,
    });
  }

  add(booked: Omit<HotelStay, 'id'>): HotelStay {
    const stay = { ...booked, id: `EAN:PKG:${++this.lastNumber}` };
    this.all.push(stay);
    return stay;
  }

  /** In the same hotel on the same days. */
  similar(member: Member, hotel: Hotel, { checkin, checkout }: Pick<Stay, 'checkin' | 'checkout'>) {
    return this.all.filter(
      (stay) =>
        stay.member === member &&
        stay.hotel === hotel &&
        stay.checkin === checkin &&
        stay.checkout === checkout,
    );
  }

  /** By its id in either form. */
  find(id: string, member: Member): HotelStay {
    const stay = this.all.find((stay) => stay.id === longForm(id) && stay.member === member);
    if (!stay) {
      throw new Refusal({ error_code: 'NotFound', error_description: 'You have no such stay.' }, 404);
    }
    return stay;
  }
}
