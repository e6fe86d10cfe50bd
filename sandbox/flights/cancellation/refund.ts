/*
 * Finds the tickets that a refund request names and gives back those still open. namedTickets
 * settles which single reservation is meant; refund then checks whether its tickets may go, and
 * only afterwards changes the reservation, frees the seats and sends a mail.
 */
import { fields, filled, listOf, record } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import type { World } from '../../world.ts';
import { inWords, nameOf } from '../booking/confirmation.ts';
import type { Reservation } from '../reservations/reservations.ts';
import { idOf, isOpen, ticketsOf, type Ticket } from '../reservations/tickets.ts';

const cancelation = {
  airlineCode: filled,
  PNR: filled,
  reservationRequestId: filled,
  segmentId: filled,
  passengerId: filled,
};

/** The tickets that a request names, all of one of these reservations. */
export function namedTickets(body: unknown, reservations: readonly Reservation[]) {
  const named = fields(body, { cancelations: listOf(record) }).cancelations.map((each) =>
    fields(each, cancelation),
  );
  // All five values must agree with one and the same entry; values spread over several entries
  // don't add up to a match.
  const isNamed = ({ flight, pnr, requestId, segmentId, passengerId }: Ticket) =>
    named.some(
      (each) =>
        each.airlineCode === flight.airline &&
        each.PNR === pnr &&
        each.reservationRequestId === requestId &&
        each.segmentId === segmentId &&
        each.passengerId === passengerId,
    );
  for (const reservation of reservations) {
    const tickets = ticketsOf(reservation).filter(isNamed);
    // Equal counts mean that every entry found its ticket in this one reservation. Entries from
    // two reservations fail, and so does one ticket named twice, since two entries then meet one
    // ticket.
    if (tickets.length && tickets.length === named.length) return { reservation, tickets };
  }
  throw new Refusal({ error: 'You have no such flights.' }, 404);
}

/** Each flight with its travelers. */
function mailOf({ pnr }: Reservation, tickets: readonly Ticket[]) {
  // Several travelers share a flight object, so the set leaves one line for each flight, in the
  // order of the tickets.
  const flights = [...new Set(tickets.map(({ flight }) => flight))];
  return {
    subject: `Your refund: ${pnr}`,
    text: flights
      .map((flight) => {
        const cancelled = tickets.filter((ticket) => ticket.flight === flight);
        const travelers = cancelled.map(({ passenger }) => nameOf(passenger)).join(' and ');
        // The journey is cut down to this flight, because the choice may cover a whole way with
        // connections.
        return `${inWords({ ...cancelled[0].choice, journey: [flight] })}: ${travelers}`;
      })
      .join('\n'),
  };
}

/** Gives back what is still open. */
export function refund(reservation: Reservation, tickets: readonly Ticket[], { core, flights }: World): void {
  const { odd, refunded = [], email } = reservation;
  if (odd?.refusal) throw new Refusal({ error: odd.refusal });
  // Tickets that are no longer open are passed over, so a request succeeds as long as one of them
  // still is.
  const open = tickets.filter(isOpen);
  if (!open.length) throw new Refusal({ error: 'None of these tickets can be refunded any more.' });
  const ids = open.map(idOf);
  const others = ticketsOf(reservation).filter((ticket) => isOpen(ticket) && !ids.includes(idOf(ticket)));
  // Only open tickets of the same way stand in the path of a bound one. With three travelers of
  // whom one is already refunded, naming both others passes, while naming just one is refused.
  if (open.some(({ bond, way }) => bond && others.some((other) => other.way === way))) {
    throw new Refusal({ error: 'Some of these flights can only be refunded for all travelers at once.' });
  }

  // The refusals above all come before the first change, so a refused request leaves tickets,
  // seats and mails untouched.
  flights.changes.cancel(reservation);
  reservation.refunded = [...refunded, ...ids];
  // The negative count gives seats back. Passing the open tickets instead of all named ones keeps
  // a seat from being freed twice.
  flights.seats.takeFor(open, -1);
  core.outbox.send({ kind: 'mail', to: email, ...mailOf(reservation, open) });
}
