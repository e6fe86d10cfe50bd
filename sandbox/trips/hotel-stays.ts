import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { chance } from '../core/chance.ts';
import type { Outbox } from '../core/outbox.ts';
import type { Costs } from '../hotels/booking/costs.ts';
import type { Payment } from '../hotels/booking/payment.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { longForm } from '../hotels/ids.ts';
import type { Stay } from '../hotels/rates.ts';
import type { OfferedRoom } from '../hotels/rooms/rooms.ts';
import { Refusal } from '../server/refusal.ts';
import { hardStays } from './hard-stays.ts';
import type { InsuredTraveler } from './policies.ts';
import { sampleStays } from './sample-stays.ts';

/** Who sleeps in a room, and under which numbers. */
export interface BookedRoom extends RoomGuests {
  /** The supplier's. */
  confirmation: string;
  /** The hotel's own, once it has given one. */
  hotelConfirmation: string;
  isCancelled?: boolean;
}

/** The first adult, and the ages of the children. */
export interface RoomGuests {
  firstName: string;
  lastName: string;
  adults: number;
  children: readonly number[];
}

/** A stay that a member has booked. */
export interface HotelStay extends Stay {
  /** The long form, with supplier and kind of rate of the room: "EAN:PKG:778899". */
  id: string;
  member: Member;
  hotel: Hotel;
  room: OfferedRoom;
  costs: Costs;
  insured: readonly InsuredTraveler[];
  rooms: BookedRoom[];
  /** Some sites want it beside the number. */
  accessCode: string;
  /** Where the confirmation went. */
  email: string;
  reason: 'Business' | 'Leisure';
  payment: Pick<Payment, 'type' | 'lastDigits'>;
  /** Its cancellation, once. */
  wasRefused?: boolean;
}

export type NewStay = Omit<HotelStay, 'id' | 'rooms' | 'accessCode'> & {
  rooms: readonly Omit<BookedRoom, 'confirmation' | 'hotelConfirmation'>[];
};

/** It passes on what the hotels say days later. */
export const SLOW_SUPPLIER = 'GAR:GAR:';
const SITE_WITH_CODES = '027';

/** All of it has been cancelled. */
export const isGivenUp = ({ rooms }: HotelStay) => rooms.every(({ isCancelled }) => isCancelled);

const digits = (count: number, text: string) =>
  String(Math.floor((1 + 9 * chance(text)) * 10 ** (count - 1)));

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

  add(booked: NewStay): HotelStay {
    const number = `${++this.lastNumber}${hardStays[booked.hotel.name]?.hasHyphen ? '-2' : ''}`;
    const rateKind = booked.room.room_id.slice(0, 3);
    const id = longForm(`${rateKind}${number}`);
    const stay = {
      ...booked,
      id,
      rooms: booked.rooms.map((room, index) => ({
        ...room,
        confirmation: `${number}${index + 1}`,
        hotelConfirmation: id.startsWith(SLOW_SUPPLIER) ? '' : digits(7, `${number} ${index}`),
      })),
      accessCode: rateKind === SITE_WITH_CODES ? digits(4, number) : '',
    };
    this.all.push(stay);
    return stay;
  }

  /** In the same hotel on the same days. */
  similar(member: Member, hotel: Hotel, { checkin, checkout }: Pick<Stay, 'checkin' | 'checkout'>) {
    return this.all.filter(
      (stay) =>
        stay.member === member &&
        !isGivenUp(stay) &&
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
