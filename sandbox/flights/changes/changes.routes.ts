import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../feature.ts';
import { fields, filled, oneOf } from '../../server/fields.ts';
import { checkInvitation, toolOf } from '../tools.ts';

const path = '/profile/reservations/flights/:toolKey/:id';

function reservationOf(request: FastifyRequest) {
  const { params, session, world } = request;
  const tool = toolOf(request);
  return world.flights.reservations.find(fields(params, { id: filled }).id, tool, session.member);
}

/** Other flights in place of those that are booked. */
export const changes: Routes = (api) => {
  api.post(`${path}/pnr/:pnr/start_edit.json`, (request) => {
    checkInvitation(request, request.body);
    const reservation = reservationOf(request);
    fields(request.params, { pnr: oneOf(reservation.pnr) });
    return { redirect: request.world.flights.changes.begin(reservation, request.session.member).pathTo(1) };
  });

  api.patch(`${path}.json`, (request) => {
    checkInvitation(request, request.body);
    const { core, flights } = request.world;
    flights.changes.complete(reservationOf(request), core.outbox);
    return {};
  });

  api.post(`${path}/cancel_edit.json`, (request) => {
    request.world.flights.changes.cancel(reservationOf(request));
    return {};
  });

  api.get('/flights/listing/bookings/:id/edit.json', ({ params, query, session, world: { flights } }) => {
    const { id } = fields(params, { id: filled });
    fields(query, { listing_id: oneOf(id), listing_hash: oneOf('false'), commit: oneOf('modify') });
    const listing = flights.reservations.openListing(id, session.member);
    return { redirect: flights.changes.begin(listing, session.member).pathTo(1) };
  });
};
