/*
 * Decides whether an order can still be booked and, if so, carries it out on the shared world of
 * seats, passes, reservations and watched flights. checkBookable only reads and refuses; book
 * changes things and trusts that the check has just passed, so it must come second. Neither awaits
 * anything, which lets a caller run both without another request coming between them. The finished
 * reservation then feeds the tickets, the watchlist and the mails.
 */
import type { World } from '../../world.ts';
import { newlyWatched } from '../../watchlist/watched-flight.ts';
import { passesLeft, type Program } from '../benefits.ts';
import { loadKeyOf } from '../load-key.ts';
import { flyingAmong, type Passenger } from '../passengers.ts';
import type { BookingTool, Reservation } from '../reservations/reservations.ts';
import { ticketsOf } from '../reservations/tickets.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { mayBook } from '../travelers.ts';
import { passesFor } from './allotments.ts';
import { confirmationOf } from './confirmation.ts';
import type { Order } from './order.ts';
import { insist } from './refuse.ts';

/** Buddies need a pass for each flight on which they hope for a seat. */
const buddyPassesFor = ({ choices }: FlightSearch, passengers: readonly Passenger[]) =>
  passengers.filter(({ type }) => type === 'BP').length *
  choices.filter(({ entitlement }) => entitlement === 'SA').length;

/** Refuses what cannot be booked (any more), however well it was filled in. */
export function checkBookable(search: FlightSearch, { passengers }: Order, { flights }: World) {
  const { tool, employee, program, authorization, change } = search.wishes;
  // book takes the authorization off this list, so a second search that holds the same one is
  // refused here.
  insist(!authorization || flights.authorizations.all.includes(authorization), 'DuplicateBooking');
  const flying = flyingAmong(passengers);
  for (const { journey, cabin, entitlement } of search.choices) {
    for (const flight of journey) {
      insist(flight.departure.moment > Date.now(), 'DepartureTooClose');
      // The reservation being changed is left out; otherwise keeping one of its flights would
      // count as a duplicate of itself.
      const others = flights.reservations
        .on(flight, tool)
        .filter(({ reservation }) => reservation !== change);
      insist(
        !others.some(({ passenger }) => flying.some(({ id }) => id === passenger.id)),
        'DuplicateBooking',
      );
      // With SA one only hopes for a seat, so a full flight will do. Otherwise there must be room
      // for everyone at once: two flying with one seat free are refused.
      insist(entitlement === 'SA' || flights.seats.free(flight, cabin) >= flying.length, 'NotOpenForSale');
    }
  }
  // Passes and the right to book are matters of ticketing alone; book draws on passes under the
  // same condition.
  if (tool !== 'ticketing') return;
  insist(mayBook(employee), 'NotAllowedToBook');
  insist(!program || passesLeft(program) >= passesFor(search), 'AllotmentsError');
  insist(flights.benefits.of(employee).buddyPasses >= buddyPassesFor(search, passengers), 'AllotmentsError');
}

/** Takes the seats and the passes, and says so by mail. */
export function book(search: FlightSearch, order: Order, world: World): Reservation {
  const { core, flights, watchlist } = world;
  const { tool, member, employee, program, authorization, change } = search.wishes;
  const { passengers, payment, email, phone, copyTo } = order;
  if (tool === 'ticketing') {
    if (program) usePasses(program, passesFor(search));
    flights.benefits.of(employee).buddyPasses -= buddyPassesFor(search, passengers);
  }
  // Removed before the new one is added, so the two never stand side by side.
  if (change) flights.reservations.remove(change);
  if (authorization) flights.authorizations.remove(authorization);
  const reservation = flights.reservations.add({
    tool: tool as BookingTool,
    member,
    employee,
    passengers,
    flights: search.choices,
    email,
    phone,
    payment,
    authorization,
    allotment: program && {
      name: program.alias,
      count: passesFor(search),
      isConfirmedDiscount: program.isConfirmedDiscount,
    },
  });
  // A listing waits for a seat and takes none.
  if (tool !== 'listing') flights.seats.takeFor(ticketsOf(reservation));
  // Marks the search as used, which is what makes a second try on it a duplicate.
  search.booked = reservation.id;
  // Compared by key, made of flight and cabin, so the same flight in another cabin still counts as
  // new.
  const known = watchlist.flights.of(member).map(({ flight, cabin }) => loadKeyOf(flight, cabin));
  const watched = order.watched.filter(({ flight, cabin }) => !known.includes(loadKeyOf(flight, cabin)));
  watchlist.flights.add(member, ...watched.map(({ flight, cabin }) => newlyWatched(flight, cabin)));
  // The copy goes first, and an address that was not given is skipped.
  for (const to of [copyTo, email].filter(Boolean)) {
    core.outbox.send({ kind: 'mail', to, ...confirmationOf(reservation) });
  }
  return reservation;
}

/** Those of campaigns go first, since they expire. */
function usePasses(program: Program, count: number): void {
  // Say 4 are needed and two campaigns have 3 and 2 left: the first gives 3, the second 1, and
  // program.used grows by 0. With only the first campaign, the last 1 would go to program.used.
  // That enough are left is not looked at here; checkBookable has done so.
  let left = count;
  for (const campaign of program.campaigns) {
    const used = Math.min(left, campaign.allotments - campaign.used);
    campaign.used += used;
    left -= used;
  }
  program.used += left;
}
