/*
 * Keeps no list of changes: a reservation is being changed as long as some search has it in
 * `wishes.change`. `begin` makes such a search from the tickets under one code, the search
 * collects the choices, and `complete` moves them into the reservation, or `cancel` ends the
 * search without a trace. Until `complete`, reservation and seats stay untouched. `Searches` and
 * `Seats` are handed in and hold all the state there is.
 */
import type { Member } from '../../account/member.ts';
import type { Outbox } from '../../core/outbox.ts';
import { Refusal } from '../../server/refusal.ts';
import { inWords } from '../booking/confirmation.ts';
import { isInTime, lastOf } from '../connections.ts';
import type { Reservation } from '../reservations/reservations.ts';
import { idOf, isOpen, ticketsOf, type Ticket } from '../reservations/tickets.ts';
import { ALL_DAY, type Choice, type FlightSearch } from '../results/flight-search.ts';
import type { Searches } from '../results/searches.ts';
import type { Seats } from '../seats.ts';

/** The app has these texts under keys. */
const refused = (reason: string) => new Refusal({ error: `flights.booking.errors.${reason}` });

/** Reservations that are being changed: each by a search, which holds their flights until others are chosen. */
export class Changes {
  private readonly searches: Searches;
  private readonly seats: Seats;

  constructor(searches: Searches, seats: Seats) {
    this.searches = searches;
    this.seats = seats;
  }

  /** Of the flights under this code. Begun again, a change starts from those that are booked. */
  begin(reservation: Reservation, pnr: string, member: Member): FlightSearch {
    const isListing = reservation.tool === 'listing';
    const tickets = ticketsOf(reservation).filter((ticket) => ticket.pnr === pnr);
    // Comes before `cancel`, so that a refusal doesn't end a change that is under way.
    if (!isListing) checkChangeable(reservation, tickets);
    // Leaves one search for each reservation. `of` takes the first it finds, so with two of them
    // an outdated one could be completed.
    this.cancel(reservation);
    // Passengers on the same way have a ticket each, but the search needs each way once: three
    // passengers on two ways make two segments.
    const ways = new Map(tickets.map(({ way, choice }) => [way, choice]));
    return this.searches.begin({
      member,
      employee: reservation.employee,
      tool: isListing ? 'listing' : 'ticketing',
      passengers: reservation.passengers,
      segments: [...ways].map(([way, chosen]) => ({
        from: chosen.journey[0].departure.airport,
        to: lastOf(chosen.journey).arrival.airport,
        day: chosen.journey[0].departure.day,
        window: ALL_DAY,
        // A listing is made anew.
        ...(!isListing && { chosen, replaces: way }),
      })),
      airlines: [...new Set(tickets.map(({ flight }) => flight.airline))],
      change: reservation,
    });
  }

  private of(reservation: Reservation): FlightSearch | undefined {
    return this.searches.all.find(({ wishes }) => wishes.change === reservation);
  }

  cancel(reservation: Reservation): void {
    const search = this.of(reservation);
    if (search) this.searches.end(search);
  }

  /**
   * All refusals come before the first change to seats or reservation. After a wrong order the
   * search is still there, and another flight can be chosen.
   */
  complete(reservation: Reservation, outbox: Outbox): void {
    const search = this.of(reservation);
    // A listing is booked anew.
    if (!search?.changesTicket) throw refused('ModifyError');
    // Ways without a segment in the search, such as those under another code, keep their flights.
    // With NV1284 and NV1285 booked and NV1288 chosen for way 0, this gives NV1288 and NV1285.
    const flights = reservation.flights.map(
      (booked, way) => search.segments.find(({ replaces }) => replaces === way)?.chosen ?? booked,
    );
    // Each way must depart after the one before it has arrived, and the same moment is too early.
    // This also covers ways that were not part of the change.
    const isTooEarly = ({ journey }: Choice, index: number) =>
      index > 0 && !isInTime(journey, flights[index - 1].journey);
    if (flights.some(isTooEarly)) throw refused('ModifyWrongOrder');

    // Must be read before the new flights are set: these tickets say which seats to give back and
    // who was refunded.
    const before = ticketsOf(reservation);
    // The -1 gives seats back. A flight that is kept is given back here and taken again below,
    // which evens out.
    this.seats.takeFor(before.filter(isOpen), -1);
    reservation.flights = flights;
    // Whoever was refunded a way gets none of its new flights.
    reservation.refunded = ticketsOf(reservation)
      .filter(({ way, passenger }) =>
        before.some((old) => old.status === 'Refund' && old.way === way && old.passenger === passenger),
      )
      .map(idOf);
    // Comes after `refunded` is set, so that no seat is taken for those who don't fly.
    this.seats.takeFor(ticketsOf(reservation).filter(isOpen));
    // A repeated `complete` now finds no search and is refused, instead of moving seats and
    // sending the mail again.
    this.searches.end(search);
    outbox.send({
      kind: 'mail',
      to: reservation.email,
      subject: `Your trip ${reservation.pnr} has changed`,
      text: `You now fly on ${flights.map(inWords).join('; ')}.`,
    });
  }
}

/** Refuses what only the airline changes, and what is used or given back. */
function checkChangeable({ odd }: Reservation, tickets: readonly Ticket[]): void {
  // A text of the reservation's own goes before the general ones.
  if (odd?.refusal) throw new Refusal({ error: odd.refusal });
  if (odd?.isUnchangeable || tickets.some(({ bond }) => bond === 'iet')) {
    throw new Refusal({ error: 'Only the airline changes these flights.' });
  }
  // One flown ticket is enough to refuse all under the code, but a refunded one isn't as long as
  // another is open. Having no tickets at all is refused too.
  if (tickets.some(({ status }) => status === 'Flown') || !tickets.some(isOpen)) {
    throw new Refusal({ error: 'These flights can’t be changed any more.' });
  }
}
