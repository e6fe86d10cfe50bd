/*
 * Answers the list of a member's flight reservations for one half, upcoming or past, in groups by
 * type. `typeFor` puts each reservation into one group, `datesOf` gives the days by which the
 * helpers of the trip list sort it into a half and order it, and each group is then cut to the
 * page asked for. `routeOf` is exported for use elsewhere.
 */
import type { Member } from '../account/member.ts';
import type { Routes } from '../feature.ts';
import { lastOf } from '../flights/connections.ts';
import type { Reservation } from '../flights/reservations/reservations.ts';
import { isGivenUp } from '../flights/reservations/tickets.ts';
import { checkInvitation } from '../flights/tools.ts';
import { fields, oneOf } from '../server/fields.ts';
import { halfOf, pageOf, tripsInOrder } from './trip-list.ts';

/**
 * The groups are answered in this order.
 */
const types = ['ticketing', 'listing', 'company_business', 'cobus_admin'] as const;

/** In which list a member finds it. */
function typeFor(asker: Member, { tool, authorization }: Reservation): (typeof types)[number] {
  if (tool !== 'cobus') return tool;
  // The same reservation can be in different groups for different members: its administrator finds
  // it under `cobus_admin`, others under `company_business`.
  return authorization?.administrator === asker ? 'cobus_admin' : 'company_business';
}

/** What is cancelled is over at once. */
function datesOf(reservation: Reservation) {
  // A reservation may consist of several flights. Their journeys are laid end to end, so that the
  // days are those of the first departure and the last arrival.
  const flown = reservation.flights.flatMap(({ journey }) => journey);
  return [flown[0].departure.day, isGivenUp(reservation) ? '' : lastOf(flown).arrival.day] as const;
}

/** "JFK - LHR" */
export const routeOf = ({ flights: [{ journey }] }: Reservation) =>
  `${journey[0].departure.airport.code} - ${lastOf(journey).arrival.airport.code}`;

export const flightTrips: Routes = (api) => {
  api.get('/api/v2/flights/reservations_v2.json', (request) => {
    const { query, session, world } = request;
    const { member } = session;
    checkInvitation(request, query);
    fields(query, { pnr: oneOf('') });
    const { isPast, key } = halfOf(query, 'history');
    const own = world.flights.reservations.of(member);
    // Paging happens within each type, so one answer can hold a page of every type at once.
    // Listings carry their number as `id`, the others as `reservationId`.
    const groups = types.map((type) => {
      const ofType = own.filter((reservation) => typeFor(member, reservation) === type);
      const reservations = pageOf(tripsInOrder(ofType, isPast, datesOf), query).map((reservation) => ({
        ...(type === 'listing' ? { id: reservation.id } : { reservationId: reservation.id }),
        tool_key: type === 'cobus_admin' ? type : reservation.tool,
        pnr: reservation.pnr,
        route: routeOf(reservation),
        flightDate: datesOf(reservation)[0],
        allotmentName: reservation.allotment?.name,
        allotmentsUsed: reservation.allotment?.count,
        byInvitedTraveler: String(reservation.tool !== 'cobus' && reservation.member !== member),
      }));
      return { type, reservations, extra_info: {} };
    });
    // A type with nothing on this page is left out, even if it has reservations on another page.
    return { [key]: groups.filter(({ reservations }) => reservations.length) };
  });
};
