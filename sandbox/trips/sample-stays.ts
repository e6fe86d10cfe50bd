/*
 * Builds the hotel stays with which the sample members begin. Short rows give hotel, dates and
 * deviations from the usual, and stayOf turns each into a full booking with room, guests, costs
 * and payment. Dates are counted from the current day, so the split between coming and past stays
 * holds whenever the sandbox starts.
 */
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day, weekday } from '../core/days.ts';
import { passengerOf } from '../flights/passengers.ts';
import { costsOf } from '../hotels/booking/costs.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import { roomsOf } from '../hotels/rooms/rooms.ts';
import type { NewStay } from './hotel-stays.ts';

interface More {
  /**
   * Insures the member alone, whatever the number of guests. The insured stays also turn up as
   * hotel policies, so changing this flag on a row changes the length of that list too.
   */
  isInsured?: true;
  /** Dollars. */
  credit?: number;
  /** As `Stay` has them. */
  guests?: readonly string[];
  /** All rooms but the first one. */
  isPartlyCancelled?: true;
}

type Sample = readonly [hotel: string, checkin: string, checkout: string, more?: More];

/** What is to come and what is over fill two pages each. */
const ofOrdinary = (): Sample[] => [
  ['Casa do Miradouro', day(-12), day(-9)],
  ['Hotel Ribeira Nova', weekday(1, 4), weekday(5, 4), { isInsured: true, credit: 125 }],
  ['Berghotel Seeblick', day(118), day(121)],
  ['Coral Pier Resort', day(220), day(227), { isInsured: true }],
  ['Hostal del Llimoner', day(241), day(244), { guests: ['2', '1,7'] }],
  ['Pensão da Bica Velha', day(256), day(258), { guests: ['2', '1'], isPartlyCancelled: true }],
  ['Hotel Fjordlys', day(270), day(274), { isInsured: true }],
  ['Ryokan Tsubame', day(291), day(299)],
  ['Oryx Court', day(312), day(315)],
  ['Casa delle Rondini', day(-41), day(-38), { isInsured: true }],
  ['The Kestrel Club', day(-73), day(-70)],
  ['Coral Bay Resort', day(-118), day(-111), { isInsured: true }],
  ['Chalet Murmeltier', day(-160), day(-157)],
  ['Grande Hotel do Largo', day(-204), day(-200)],
  ['Conch Lodge', day(-251), day(-248), { isInsured: true }],
  ['Hotel Kawabe', day(-330), day(-321)],
];

function stayOf(member: Member, [name, checkin, checkout, more = {}]: Sample): NewStay {
  // A row without extras is one room for two adults, uninsured and without credit.
  const { isInsured, credit = 0, guests = ['2'], isPartlyCancelled } = more;
  const hotel = hotelCalled(name);
  const stay = { checkin, checkout, guests };
  // Takes the first room that the hotel offers for these dates and guests; the costs below are
  // worked out from it.
  const [room] = roomsOf(hotel, stay, 'USD');
  const insured = isInsured ? [passengerOf(member)] : [];
  const { firstName, lastName, personalEmail: email } = member.record.account;
  return {
    ...stay,
    member,
    hotel,
    room,
    rooms: guests.map((people, index) => {
      // One text per room, the adults first and then the other numbers as children: "1,7" gives
      // one adult and the children [7], "2" gives two adults and no children.
      const [adults, ...children] = people.split(',').map(Number);
      return { firstName, lastName, adults, children, isCancelled: index > 0 && isPartlyCancelled };
    }),
    insured,
    costs: costsOf(room, 'USD', insured.length, credit, credit),
    payment: { type: 'VISA', lastDigits: '1881' },
    email,
    reason: 'Leisure',
  };
}

/**
 * SharedItineraries shares the stays of `friend` with `ordinary` when it is built, so a row added
 * for the former also reaches the latter's trips. The stay of `nearGoal` began yesterday and still
 * counts as coming, because the last day decides.
 */
export const sampleStays = ({ ordinary, friend, nearGoal }: Members['sample']) => [
  ...ofOrdinary().map((sample) => stayOf(ordinary, sample)),
  stayOf(friend, ['The Alder House', day(40), day(44)]),
  stayOf(nearGoal, ['Hotel Jardim das Amoreiras', day(-1), day(3)]),
];
