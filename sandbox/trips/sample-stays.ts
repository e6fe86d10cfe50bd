import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day, weekday } from '../core/days.ts';
import { passengerOf } from '../flights/passengers.ts';
import { costsOf } from '../hotels/booking/costs.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import { roomsOf } from '../hotels/rooms/rooms.ts';
import type { HotelStay } from './hotel-stays.ts';

type Sample = readonly [hotel: string, checkin: string, checkout: string, isInsured?: boolean];

/** What is to come and what is over fill two pages each. */
const ofOrdinary = (): Sample[] => [
  ['Casa do Miradouro', day(-12), day(-9)],
  ['Hotel Ribeira Nova', weekday(1, 4), weekday(5, 4), true],
  ['Berghotel Seeblick', day(118), day(121)],
  ['Coral Pier Resort', day(220), day(227), true],
  ['Hostal del Llimoner', day(241), day(244)],
  ['Pensão da Bica Velha', day(256), day(258)],
  ['Hotel Fjordlys', day(270), day(274), true],
  ['Ryokan Tsubame', day(291), day(299)],
  ['Oryx Court', day(312), day(315)],
  ['Casa delle Rondini', day(-41), day(-38), true],
  ['The Kestrel Club', day(-73), day(-70)],
  ['Coral Bay Resort', day(-118), day(-111), true],
  ['Chalet Murmeltier', day(-160), day(-157)],
  ['Grande Hotel do Largo', day(-204), day(-200)],
  ['Conch Lodge', day(-251), day(-248), true],
  ['Hotel Kawabe', day(-330), day(-321)],
];

function stayOf(member: Member, [name, checkin, checkout, isInsured]: Sample): Omit<HotelStay, 'id'> {
  const hotel = hotelCalled(name);
  const stay = { checkin, checkout, guests: ['2'] };
  const [room] = roomsOf(hotel, stay, 'USD');
  const insured = isInsured ? [passengerOf(member)] : [];
  return { ...stay, member, hotel, room, insured, costs: costsOf(room, 'USD', insured.length) };
}

export const sampleStays = ({ ordinary, friend }: Members['sample']) => [
  ...ofOrdinary().map((sample) => stayOf(ordinary, sample)),
  stayOf(friend, ['The Alder House', day(40), day(44)]),
];
