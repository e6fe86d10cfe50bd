/*
 * Builds the reservations that sample members start with. Four tables list trips as a route, a day
 * counted from today and the nights until the return. flightsOf turns such a row into one choice
 * for each way, and ticketOf or businessTripOf adds the fields of bookedBy and what their tool
 * needs. sampleReservations joins the results with a few reservations written out by hand. Days
 * are relative, so a row with a negative number is over and one with a positive number is still to
 * come.
 */
import type { Member } from '../../account/member.ts';
import type { Members } from '../../account/members.ts';
import { airportWith, type Airport } from '../../core/airports.ts';
import { day, weekday } from '../../core/days.ts';
import { moreauFamily } from '../../profile/sample-travelers.ts';
import { knownJourney } from '../connections.ts';
import { eligiblePassenger, passengerOf } from '../passengers.ts';
import type { Choice } from '../results/flight-search.ts';
import { flightsBetween } from '../timetable.ts';
import type { Reservation } from './reservations.ts';

/** Some have ids that testers know. */
export type Sample = Omit<Reservation, 'id' | 'pnr'> & Partial<Reservation>;

/** Who comes back does so after some nights. `extra` is an insurance, or what pays a part of the fare. */
type Trip = readonly [route: string, inDays: number, nights?: number, extra?: string];

/** With the first ticket and the hard ones, what is to come and what is over fill two pages each. */
const tickets: readonly Trip[] = [
  ['LIS CPH', 269, 5, 'insured'],
  ['BOS LIS', -13, 5, 'insured'],
  ['BOS ORD', -46, 2, 'insured'],
  ['BOS DEN', -82, 3, 'Confirmed Tickets'],
  ['BOS CUN', -119, 8, 'insured'],
  ['BOS AMS', -163, 2, 'Bump Up'],
  ['BOS LIS', -206, 6, 'insured'],
  ['BOS SFO', -254, 3, 'insured'],
  ['BOS LHR', -331, 2, 'insured'],
];

/** With the first listing and the hard ones, two pages are to come, and four listings are over. */
const listings: readonly Trip[] = [
  ['BOS DEN', 101],
  ['BOS ORD', 151],
  ['BOS SFO', 187],
  ['BOS LHR', 214],
  ['LIS CPH', 272],
  ['BOS CUN', 301],
  ['BOS LIS', -20],
  ['BOS DEN', -85],
  ['BOS ORD', -140],
  ['BOS SFO', -258],
];

/** With a hard one, two pages are to come. */
const business: readonly Trip[] = [
  ['BOS SFO', 113, 2],
  ['BOS DEN', 172, 2],
  ['BOS LIS', 203, 3],
  ['BOS LHR', -95, 3],
];
/**
 * The same employee travels as in `business`, but here the administrator becomes the `member` of
 * the reservation.
 */
const bookedByAdministrator: readonly Trip[] = [
  ['BOS ORD', 84, 1],
  ['BOS AMS', 141, 4],
  ['BOS LHR', 238, 2],
  ['BOS ORD', -34, 1],
];

export const standBy = (journey: Choice['journey']): Choice => ({ journey, cabin: 'Y', entitlement: 'SA' });

/** The first flight of the own airline on each way. */
function flightsOf([route, inDays, nights]: Trip): Choice[] {
  // The cast relies on the tables naming only airports that airportWith knows.
  const [from, to] = route.split(' ').map((code) => airportWith(code) as Airport);
  // A journey is a list of flights, so slice keeps the list where an index would not. A route
  // without a flight on that day would give an empty journey, and businessTripOf reads the first
  // flight of each.
  const fly = (from: Airport, to: Airport, inDays: number) =>
    standBy(flightsBetween(from, to, day(inDays), ['NV']).slice(0, 1));
  // ['BOS SFO', 113, 2] flies out on day 113 and back from SFO on day 115. Without nights there is
  // one way only.
  return [fly(from, to, inDays), ...(nights ? [fly(to, from, inDays + nights)] : [])];
}

export function bookedBy(member: Member) {
  const { personalEmail: email, homePhone } = member.record.account;
  // The parts after the first are joined again: "1|23|45" becomes ['1', '2345'].
  const [callingCode, ...number] = homePhone.split('|');
  const phone = [callingCode, number.join('')] as const;
  // Members book for themselves here. Whoever needs another member, employee or passenger spreads
  // this first and overrides the field afterwards.
  return { member, employee: member, passengers: [passengerOf(member)], email, phone };
}

function ticketOf(member: Member, trip: Trip): Sample {
  const [, inDays, nights = 0, extra] = trip;
  const own = bookedBy(member);
  // It is built for each trip, but only insured ones use it. For ['LIS CPH', 269, 5, 'insured'] it
  // covers days 269 to 274 and raises the payment from 18,400 to 20,850 cents.
  const insurance = { cents: 2450, insured: own.passengers, from: day(inDays), to: day(inDays + nights) };
  // Any other text in `extra` is the name of an allotment, which counts one use for each way.
  const isInsured = extra === 'insured';
  return {
    tool: 'ticketing',
    ...own,
    flights: flightsOf(trip),
    payment: {
      currency: 'USD',
      cents: 18_400 + (isInsured ? insurance.cents : 0),
      means: 'the card that ends in 1111',
      ...(isInsured && { insurance }),
    },
    ...(extra && !isInsured && { allotment: { name: extra, count: nights ? 2 : 1 } }),
  };
}

export function businessTripOf(employee: Member, trip: Trip, administrator?: Member): Sample {
  const own = bookedBy(employee);
  const flights = flightsOf(trip);
  // The key is made from the whole row, as in "used-BOS SFO-113-2", so rows that differ have
  // different keys. `member` has to follow the spread of `own`, or an administrator would be lost.
  // The authorized trips are read from the flights found, so both name the same days and airports.
  return {
    tool: 'cobus',
    ...own,
    member: administrator ?? employee,
    flights,
    authorization: {
      ssoKey: `used-${trip.join('-')}`,
      employee,
      administrator,
      passengers: own.passengers,
      reason: 'PSCB',
      carrier: 'nv',
      nonStop: true,
      tripType: 'RT',
      trips: flights.map(({ journey: [{ departure, arrival }] }) => ({
        departureDate: departure.day,
        departureAirportCode: departure.airport.code,
        arrivalAirportCode: arrival.airport.code,
      })),
    },
  };
}

/** What members have booked from the start. */
export function sampleReservations(members: Members['sample']): Sample[] {
  const { ordinary, friendWithFlights, onBusiness, administersBusiness } = members;
  const own = bookedBy(ordinary);
  const [lena] = moreauFamily(ordinary.record.account.id);
  // In the last entry a friend is the member who books, on the benefits of the ordinary member and
  // for someone of that member's family, so employee and passengers override what ticketOf has
  // set.
  return [
    {
      pnr: 'KX7Q2M',
      tool: 'ticketing',
      ...own,
      flights: [
        standBy(knownJourney('NV 1284 LIS', weekday(1, 7))),
        standBy(knownJourney('NV 1285 JFK', weekday(6, 7))),
      ],
    },
    {
      id: '71001',
      pnr: 'LM4T9D',
      tool: 'listing',
      ...own,
      flights: [standBy(knownJourney('NV 1266 LIS', weekday(3, 5)))],
    },
    ...tickets.map((trip) => ticketOf(ordinary, trip)),
    ...listings.map((trip): Sample => ({ tool: 'listing', ...own, flights: flightsOf(trip) })),
    ...business.map((trip) => businessTripOf(onBusiness, trip)),
    ...bookedByAdministrator.map((trip) => businessTripOf(onBusiness, trip, administersBusiness)),
    {
      ...ticketOf(friendWithFlights, ['BOS LIS', 160, 7]),
      employee: ordinary,
      passengers: [eligiblePassenger(lena)],
    },
  ];
}
