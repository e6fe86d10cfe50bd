import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day } from '../core/days.ts';
import type { Outbox } from '../core/outbox.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { longForm } from '../hotels/ids.ts';
import type { Stay } from '../hotels/rates.ts';
import { Refusal } from '../server/refusal.ts';

/** A stay that a member has booked. */
export interface HotelStay extends Stay {
  /** The long form: "EPS:PKG:778899". */
  id: string;
  member: Member;
  hotel: Hotel;
}

export class HotelStays {
  private readonly all: HotelStay[] = [];

  constructor({ sample: { ordinary: member } }: Members, outbox: Outbox) {
    const id = 'EPS:PKG:778899';
    const hotel = hotelCalled('Casa do Miradouro');
    this.all.push({ id, member, hotel, checkin: day(-12), checkout: day(-9), guests: ['2'] });
    outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: 'How was your stay?',
      text: `Tell others what ${hotel.name} is like.`,
      link: `/hotel-review?${new URLSearchParams({ itinerary_id: `itineraryId-${id}` })}`,
    });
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
