/*
 * Connects the requests for changing booked flights to the `Changes` of the world. A change of a
 * ticket takes several requests: `start_edit.json` begins a search and answers with the path to
 * its first segment, then the PATCH books what was chosen or `cancel_edit.json` drops it. Between
 * them, the change is found again by its reservation alone. A listing comes in by its own GET
 * route.
 */
import type { Routes } from '../../feature.ts';
import { fields, filled, oneOf } from '../../server/fields.ts';
import { reservationOf } from '../reservations/reservation-of.ts';
import type { Reservation } from '../reservations/reservations.ts';
import { ticketsOf } from '../reservations/tickets.ts';
import { checkInvitation } from '../tools.ts';

const path = '/profile/reservations/flights/:toolKey/:id';

/** Whoever changes a trip on company business names what allows it. */
function checkAuthorization({ authorization }: Reservation, body: unknown): void {
  // Other trips pass with any body.
  if (!authorization) return;
  const { airlineCode, employeeNumber } = authorization.employee.record.account;
  fields(body, {
    employee_airline: oneOf(airlineCode),
    employee_number: oneOf(employeeNumber),
    hash: oneOf(authorization.ssoKey),
    transportingAirlineCode: oneOf(authorization.carrier),
  });
}

/** Other flights in place of those that are booked. */
export const changes: Routes = (api) => {
  api.post(`${path}/pnr/:pnr/start_edit.json`, (request) => {
    checkInvitation(request, request.body);
    const { params, session, world } = request;
    const reservation = reservationOf(request);
    // A reservation can hold tickets under several codes, and the one in the path must be among
    // them.
    const { pnr } = fields(params, { pnr: oneOf(...ticketsOf(reservation).map(({ pnr }) => pnr)) });
    // Must come before `begin`, which ends a change that is already under way.
    checkAuthorization(reservation, request.body);
    return { redirect: world.flights.changes.begin(reservation, pnr, session.member).pathTo(1) };
  });

  api.patch(`${path}.json`, (request) => {
    checkInvitation(request, request.body);
    const { core, flights } = request.world;
    flights.changes.complete(reservationOf(request), core.outbox);
    return {};
  });

  api.post(`${path}/cancel_edit.json`, (request) => {
    // With no change under way this does nothing, and the answer is the same.
    request.world.flights.changes.cancel(reservationOf(request));
    return {};
  });

  api.get('/flights/listing/bookings/:id/edit.json', ({ params, query, session, world: { flights } }) => {
    const { id } = fields(params, { id: filled });
    // The query has to repeat the id of the path.
    fields(query, { listing_id: oneOf(id), listing_hash: oneOf('false'), commit: oneOf('modify') });
    const listing = flights.reservations.openListing(id, session.member);
    return { redirect: flights.changes.begin(listing, listing.pnr, session.member).pathTo(1) };
  });
};
