import type { Member } from '../../account/member.ts';
import type { Members } from '../../account/members.ts';
import { chance } from '../../core/chance.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Payment } from '../booking/order.ts';
import type { Authorization } from '../business/authorizations.ts';
import type { Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import type { Passenger } from '../passengers.ts';
import type { Choice, SearchTool } from '../results/flight-search.ts';
import { hardReservations, type ReservationOddity } from './hard-reservations.ts';
import { sampleReservations } from './sample-reservations.ts';
import { isOpen, ticketsOf, type Ticket } from './tickets.ts';

export type BookingTool = Exclude<SearchTool, 'check_loads'>;

/** Flights that a member has a ticket for, or is listed for. */
export interface Reservation {
  id: string;
  /** What airlines call it. */
  pnr: string;
  tool: BookingTool;
  member: Member;
  /** On whose benefits one flies: the member, who has invited them, or whom they send. */
  employee: Member;
  passengers: Passenger[];
  flights: readonly Choice[];
  /** Where the confirmation went. */
  email: string;
  /** Calling code and number. */
  phone: readonly [string, string];
  /** Listings are paid at the airport. */
  payment?: Payment;
  /** Passes of a program. */
  allotment?: { name: string; count: number; isConfirmedDiscount?: boolean };
  /** Under which the company pays. */
  authorization?: Authorization;
  /** Of a listing: it shows, but nobody flies. */
  isCancelled?: boolean;
  /** The ids of the tickets that were given back. */
  refunded?: readonly string[];
  odd?: ReservationOddity;
}

/** Six letters and digits, as airlines write them. Without vowels they spell no word. */
const pnrOf = (id: number) =>
  Math.floor(36 ** 6 * chance(`PNR ${id}`))
    .toString(36)
    .toUpperCase()
    .padStart(6, 'X')
    .replace(/[AEIOU]/g, '7');

export class Reservations {
  all: readonly Reservation[];
  private lastId = 72000;

  constructor(sample: Members['sample']) {
    this.all = [...sampleReservations(sample), ...hardReservations(sample)].map((booked, index) => {
      const id = 70_001 + index;
      return { id: String(id), pnr: pnrOf(id), ...booked };
    });
  }

  add(booked: Omit<Reservation, 'id' | 'pnr'>): Reservation {
    const id = ++this.lastId;
    const reservation = { ...booked, id: String(id), pnr: pnrOf(id) };
    this.all = [...this.all, reservation];
    return reservation;
  }

  remove(removed: Reservation): void {
    this.all = this.all.filter((reservation) => reservation !== removed);
  }

  /** Booked by a member, or on their benefits. */
  of(asker: Member): Reservation[] {
    return this.all.filter(({ member, employee }) => [member, employee].includes(asker));
  }

  /** Who has a ticket for a flight, or is listed for it. */
  on(flight: Flight, tool: string): (Ticket & { reservation: Reservation })[] {
    const key = loadKeyOf(flight, 'Y');
    return this.all
      .filter(({ tool: own, isCancelled }) => (own === 'listing') === (tool === 'listing') && !isCancelled)
      .flatMap((reservation) => ticketsOf(reservation).map((ticket) => ({ ...ticket, reservation })))
      .filter((ticket) => isOpen(ticket) && loadKeyOf(ticket.flight, 'Y') === key);
  }

  /** A listing that can still be changed or cancelled. */
  openListing(id: string, member: Member): Reservation {
    const listing = this.find(id, 'listing', member);
    if (listing.isCancelled) throw new Refusal('This listing is cancelled already.');
    if (listing.odd?.isClosed) throw new Refusal('This listing is closed.');
    return listing;
  }

  /** Company business also goes by "ticketing". */
  find(id: string, tool: string, member: Member): Reservation {
    const found = this.of(member).find(
      (reservation) => reservation.id === id && (reservation.tool === 'listing') === (tool === 'listing'),
    );
    if (!found) throw new Refusal({ error: 'You have no such flights.' }, 404);
    return found;
  }
}
