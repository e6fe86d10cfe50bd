import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import type { Outbox } from '../core/outbox.ts';
import type { Costs } from '../hotels/booking/costs.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { longForm } from '../hotels/ids.ts';
import type { Stay } from '../hotels/rates.ts';
import type { OfferedRoom } from '../hotels/rooms/rooms.ts';
import { Refusal } from '../server/refusal.ts';
import type { InsuredTraveler } from './policies.ts';
import { sampleStays } from './sample-stays.ts';

/** A stay that a member has booked. */
export interface HotelStay extends Stay {
  /** The long form, with supplier and kind of rate of the room: "EAN:PKG:778899". */
  id: string;
  member: Member;
  hotel: Hotel;
  room: OfferedRoom;
  costs: Costs;
  insured: readonly InsuredTraveler[];
}

export class HotelStays {
  readonly all: HotelStay[] = [];
  private lastNumber = 778898;

  constructor({ sample }: Members, outbox: Outbox) {
    const [{ id, member, hotel }] = sampleStays(sample).map((stay) => this.add(stay));
    outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: 'How was your stay?',
      text: `Tell others what ${hotel.name} is like.`,
      link: `/hotel-review?${new URLSearchParams({ itinerary_id: `itineraryId-${id}` })}`,
    });
  }

  add(booked: Omit<HotelStay, 'id'>): HotelStay {
    const rateKind = booked.room.room_id.slice(0, 3);
    const stay = { ...booked, id: longForm(`${rateKind}${++this.lastNumber}`) };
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
  find(id: string, member: Member, isShared = false): HotelStay {
    const stay = this.all.find((stay) => stay.id === longForm(id) && (stay.member === member || isShared));
    if (!stay) {
      throw new Refusal({ error_code: 'NotFound', error_description: 'You have no such stay.' }, 404);
    }
    return stay;
  }
}
