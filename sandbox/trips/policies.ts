/*
 * Gathers a member's insurance policies from hotel stays, from flight reservations and from a few
 * samples that hang on no booking. Each source is brought into the same shape, then all are merged
 * and put in order by date. Nothing is kept between calls: the list is built from the bookings as
 * they stand.
 */
import type { Member } from '../account/member.ts';
import { day } from '../core/days.ts';
import { insurancePrice } from '../payments/insurance.routes.ts';
import type { World } from '../world.ts';
import { routeOf } from './flight-trips.routes.ts';
import { tripsInOrder } from './trip-list.ts';

export interface InsuredTraveler {
  /** Of an account or an eligible traveler; empty for others. */
  id: string;
  firstName: string;
  lastName: string;
}

/** Insures travelers for the days of a trip. */
interface Policy {
  id: number;
  type: 'hotels' | 'flights';
  destination: string;
  from: string;
  to: string;
  currency: string;
  cost: number;
  travelers?: readonly InsuredTraveler[];
}

/** Bought without a room or a flight. */
function boughtAlone({ account }: World, member: Member): Policy[] {
  // These two exist for a single sample member; with the six insured stays in that member's
  // samples they make eight hotel policies, enough for a second page of six.
  if (member !== account.members.sample.ordinary) return [];
  const { id, firstName, lastName } = member.record.account;
  const policy = (id: number, destination: string, inDays: number, currency: string) => ({
    id,
    type: 'hotels' as const,
    destination,
    from: day(inDays),
    to: day(inDays + 6),
    currency,
    cost: insurancePrice(currency),
  });
  return [
    {
      ...policy(90_001, 'Independent Insurance Path', 150, 'USD'),
      travelers: [{ id: String(id), firstName, lastName }],
    },
    // Nobody knows any more for whom.
    policy(90_002, 'Barcelona, Spain', -290, 'EUR'),
  ];
}

/** What is insured still comes first. */
export function policiesOf(world: World, member: Member): Policy[] {
  // A stay counts only with somebody insured on it. Its policy takes the last part of the stay's
  // id as a number: "EAN:PKG:778900" becomes 778900.
  const ofStays = world.trips.hotelStays.all
    .filter((stay) => stay.member === member && stay.insured.length)
    .map((stay) => ({
      id: Number(stay.id.split(':').at(-1)),
      type: 'hotels' as const,
      destination: stay.hotel.place.name,
      from: stay.checkin,
      to: stay.checkout,
      currency: stay.costs.currency,
      cost: stay.costs.insurance,
      travelers: stay.insured,
    }));
  const ofFlights = world.flights.reservations.of(member).flatMap((reservation) => {
    const { currency = '', insurance } = reservation.payment ?? {};
    // An empty array makes flatMap drop the reservation. The list may hold reservations that
    // belong to another member, and their insurance is not shown here.
    if (!insurance || reservation.member !== member) return [];
    const { from, to, cents, insured: travelers } = insurance;
    const destination = routeOf(reservation);
    const id = Number(reservation.id);
    // Flights keep the price in cents, policies in whole units: 4550 becomes 45.5.
    return [{ id, type: 'flights' as const, destination, from, to, currency, cost: cents / 100, travelers }];
  });
  const all = [...ofStays, ...ofFlights, ...boughtAlone(world, member)];
  // One list with both halves: first those that end today or later, the earliest start leading,
  // then those that are over, the latest start leading.
  return [false, true].flatMap((isPast) => tripsInOrder(all, isPast, ({ from, to }) => [from, to]));
}
