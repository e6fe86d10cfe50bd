/*
 * Builds the sample reservations that each have something unusual: split confirmation codes, bound
 * or refunded tickets, refusals, cash, passes or a closed listing. Each one starts from a shared
 * base for tickets or listings, then replaces what differs, and its odd part holds the exceptions
 * that other code reads, such as the itinerary and the check for open listings. Flight days are
 * counted from the day on which the list is made, so the trips stay ahead of whoever tries them.
 * The reservations store puts them after the ordinary samples and keeps the ids and codes given
 * here.
 */
import type { Members } from '../../account/members.ts';
import { day } from '../../core/days.ts';
import { moreauFamily } from '../../profile/sample-travelers.ts';
import type { Payment } from '../booking/order.ts';
import { knownJourney } from '../connections.ts';
import { eligiblePassenger } from '../passengers.ts';
import type { Choice } from '../results/flight-search.ts';
import { flightCalled } from '../timetable.ts';
import { bookedBy, businessTripOf, standBy, type Sample } from './sample-reservations.ts';
import type { Ticket } from './tickets.ts';

/** What a reservation does unlike others. */
export interface ReservationOddity {
  /** In words for people. */
  about: string;
  /** The confirmation code of all ways but the first. */
  laterPnr?: string;
  /** Of the tickets for the last way. */
  bondOfLast?: Ticket['bond'];
  /** Only the airline that flies changes it. */
  isUnchangeable?: true;
  /** Why nothing is given back, changed or cancelled. */
  refusal?: string;
  /** A listing of which the airline wants to hear no more. */
  isClosed?: true;
  /** Passes that it has used, by their name. */
  passes?: Record<string, number>;
  /** Whose fees are not given back. */
  keepsFees?: string;
}

/**
 * Names joined by commas are the flights of one way, such as 'TL 402 LIS, HA 84 FRA' for a way
 * with one stop. Each call makes one way, so a round trip takes two.
 */
const fly = (names: string, inDays: number) => standBy(knownJourney(names, day(inDays)));

/**
 * Takes whole units and keeps hundredths: 96 becomes 9600. What is in more replaces the defaults,
 * so 1920 with MXN means 192000 hundredths of a peso. The means 'cash' has to be spelled just so,
 * because the bookings route compares with it to offer the gateway.
 */
const paid = (dollars: number, more: Partial<Payment> = {}): Payment => ({
  currency: 'USD',
  cents: 100 * dollars,
  means: 'the card that ends in 1111',
  ...more,
});

/** Its first flight has left, whatever the time, and the next one has not. */
const begun = (): Choice => standBy([flightCalled('TL 402 LIS', day(-1)), flightCalled('HA 84 FRA', day(1))]);

/**
 * A code and an oddity are required here, so a reservation without either doesn't compile.
 */
type Hard = Omit<Sample, 'odd' | 'pnr'> & { pnr: string; odd: ReservationOddity };

/** Reservations that are hard to show, to change or to cancel. Testers know their ids. */
export function hardReservations(members: Members['sample']): Hard[] {
  // Most of these belong to the ordinary member. The other three own one each, where the case
  // depends on who has booked.
  const { onBusiness, ordinary, paysInPesos, turnedAway } = members;
  const own = bookedBy(ordinary);
  // Takes the first and the third of the family and skips the second, so the order of that list
  // matters.
  const [lena, , theo] = moreauFamily(ordinary.record.account.id).map(eligiblePassenger);
  // A new list, so that own.passengers stays as it is for the reservations that don't name their
  // passengers.
  const passengers = [...own.passengers, lena];
  // The bases are spread first in each entry, and whatever follows wins: passengers replaces the
  // member's own, and a later bookedBy replaces the owner along with everything else it gives.
  const ticket = { tool: 'ticketing', ...own, payment: paid(96) } as const;
  const listing = { tool: 'listing', ...own } as const;
  // The place in this list decides the id. A new entry belongs at the end, as one in between would
  // shift the ids of all that follow.
  const all: Hard[] = [
    {
      ...ticket,
      pnr: 'QW4T8N',
      passengers,
      flights: [fly('TL 402 LIS, HA 84 FRA', 58), fly('TL 403 JFK, HA 85 FRA', 65)],
      odd: { about: 'a round trip for two with a stop each way' },
    },
    {
      ...ticket,
      pnr: 'BD2K9R',
      passengers,
      flights: [fly('NV 1310 BOS', 60), fly('TL 406 LIS', 66), fly('NV 921 JFK', 70)],
      odd: {
        about: 'its later flights have the code ZN5C3V, and the last one can’t be split',
        laterPnr: 'ZN5C3V',
        bondOfLast: 'iet',
      },
    },
    {
      ...ticket,
      pnr: 'HV6M2P',
      passengers: [...passengers, theo],
      flights: [fly('NV 1288 LIS', 72), fly('NV 1289 JFK', 79)],
      refunded: ['1-1 3', '2-1 3'],
      odd: {
        about: 'for three, one of them refunded already; the return can’t be split',
        bondOfLast: 'noSplit',
      },
    },
    {
      ...ticket,
      pnr: 'DK3Y7W',
      flights: [begun(), fly('TL 403 JFK, HA 85 FRA', 6)],
      odd: { about: 'on its way: the first of four flights is flown' },
    },
    {
      ...ticket,
      pnr: 'FP8S4J',
      flights: [fly('NV 905 JFK', 82)],
      odd: { about: 'the carrier forbids changes', isUnchangeable: true },
    },
    {
      ...ticket,
      pnr: 'GX5R2C',
      flights: [fly('NV 418 CDG', 84)],
      odd: {
        about: 'its refund is refused, and its change too',
        refusal: 'Norvane Air has to agree first. Please call its travel desk.',
      },
    },
    {
      ...ticket,
      pnr: 'TN9B6L',
      flights: [fly('HA 31 JFK', 86)],
      payment: paid(120, { means: 'cash' }),
      odd: { about: 'paid at the airport, with a link to the gateway' },
    },
    {
      ...ticket,
      pnr: 'VC4W7H',
      flights: [fly('NV 1310 BOS', 88), fly('NV 1288 LIS', 93)],
      allotment: { name: 'Annual Passes', count: 2 },
      odd: {
        about: 'with passes, an allotment, and fees that are not given back',
        passes: { 'Annual Pass': 2, 'Bump Up': 1 },
        keepsFees: 'Norvane Air',
      },
    },
    {
      ...listing,
      pnr: 'LS2D8F',
      flights: [fly('NV 1266 LIS', 74)],
      odd: { about: 'a listing that is closed', isClosed: true },
    },
    {
      ...listing,
      pnr: 'LR6N3X',
      flights: [fly('NV 1310 BOS', 76)],
      odd: {
        about: 'a listing that can’t be cancelled',
        refusal: 'Norvane Air cancels this listing itself. Please call its travel desk.',
      },
    },
    {
      ...listing,
      pnr: 'LC9G5T',
      flights: [fly('5Y 965 JFK', 78)],
      odd: { about: 'a listing on a cargo airline' },
    },
    {
      ...businessTripOf(onBusiness, ['BOS LHR', 62, 3]),
      pnr: 'CB6T2Z',
      odd: { about: 'on company business' },
    },
    {
      ...ticket,
      ...bookedBy(paysInPesos),
      pnr: 'MX7P4Q',
      flights: [fly('NV 1284 LIS', 59)],
      payment: paid(1920, { currency: 'MXN' }),
      odd: { about: 'paid in pesos' },
    },
    {
      ...listing,
      ...bookedBy(turnedAway),
      pnr: 'NS3L8K',
      flights: [fly('NV 1266 LIS', 61)],
      odd: { about: 'an open listing, though the Listing Tool turns its owner away' },
    },
  ];
  // The first gets 71011 and the fourteenth 71024. The store numbers new bookings from 72001, so
  // the list has to end below that.
  return all.map((each, index) => ({ id: String(71_011 + index), ...each }));
}
