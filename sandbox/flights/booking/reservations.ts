import type { Member } from '../../account/member.ts';
import type { Members } from '../../account/members.ts';
import { weekday } from '../../core/days.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Authorization } from '../business/authorizations.ts';
import { knownJourney } from '../connections.ts';
import type { Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import { passengerOf, type Passenger } from '../passengers.ts';
import type { Choice, SearchTool } from '../results/flight-search.ts';
import type { Payment } from './order.ts';

export type BookingTool = Exclude<SearchTool, 'check_loads'>;

/** Flights that a member has a ticket for, or is listed for. */
export interface Reservation {
  id: string;
  /** What airlines call it. */
  pnr: string;
  tool: BookingTool;
  member: Member;
  passengers: Passenger[];
  flights: readonly Choice[];
  /** Where the confirmation went. */
  email: string;
  /** Calling code and number. */
  phone: readonly [string, string];
  /** Listings are paid at the airport. */
  payment?: Payment;
  /** Passes of a program. */
  allotment?: { name: string; count: number };
  /** Under which the company pays. */
  authorization?: Authorization;
  /** It shows, but nobody flies. */
  isCancelled?: boolean;
}

const standBy = (names: string, day: string): Choice => ({
  journey: knownJourney(names, day),
  cabin: 'Y',
  entitlement: 'SA',
});

export class Reservations {
  all: readonly Reservation[];
  private lastId = 72000;

  constructor({ ordinary: member }: Members['sample']) {
    const { personalEmail: email, homePhone } = member.record.account;
    const [callingCode, ...number] = homePhone.split('|');
    const own = {
      member,
      passengers: [passengerOf(member)],
      email,
      phone: [callingCode, number.join('')] as const,
    };
    this.all = [
      {
        id: '70001',
        pnr: 'KX7Q2M',
        tool: 'ticketing',
        ...own,
        flights: [standBy('NV 1284 LIS', weekday(1, 7)), standBy('NV 1285 JFK', weekday(6, 7))],
      },
      {
        id: '71001',
        pnr: 'LM4T9D',
        tool: 'listing',
        ...own,
        flights: [standBy('NV 1266 LIS', weekday(3, 5))],
      },
    ];
  }

  add(booked: Omit<Reservation, 'id' | 'pnr'>): Reservation {
    const id = ++this.lastId;
    // Six letters and digits, as airlines write them.
    const reservation = {
      ...booked,
      id: String(id),
      pnr: `Q${id.toString(36).toUpperCase()}ORV`.slice(0, 6),
    };
    this.all = [...this.all, reservation];
    return reservation;
  }

  remove(removed: Reservation): void {
    this.all = this.all.filter((reservation) => reservation !== removed);
  }

  /** Tickets for a flight, or listings. */
  on(flight: Flight, tool: string): Reservation[] {
    const key = loadKeyOf(flight, 'Y');
    return this.all.filter(
      (reservation) =>
        (reservation.tool === 'listing') === (tool === 'listing') &&
        !reservation.isCancelled &&
        reservation.flights.some(({ journey }) => journey.some((other) => loadKeyOf(other, 'Y') === key)),
    );
  }

  /** A listing that can still be changed or cancelled. */
  openListing(id: string, member: Member): Reservation {
    const listing = this.find(id, 'listing', member);
    if (listing.isCancelled) throw new Refusal('This listing is cancelled already.');
    return listing;
  }

  /** Company business goes by "ticketing" here. */
  find(id: string, tool: string, member: Member): Reservation {
    const found = this.all.find(
      (reservation) =>
        reservation.id === id &&
        (reservation.tool === 'cobus' ? 'ticketing' : reservation.tool) === tool &&
        reservation.member === member,
    );
    if (!found) throw new Refusal({ error: 'You have no such flights.' }, 404);
    return found;
  }
}
