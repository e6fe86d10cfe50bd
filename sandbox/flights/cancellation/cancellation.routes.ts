/*
 * Takes back flights in two ways: tickets named in a request are refunded, while a listing is
 * cancelled whole by its id. Both look only among what belongs to the member of the session.
 */
import type { Routes } from '../../feature.ts';
import { fields, filled } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { checkInvitation, toolOf } from '../tools.ts';
import { namedTickets, refund } from './refund.ts';

/** Tickets are given back one by one, listings as a whole. */
export const flightCancellation: Routes = (api) => {
  api.delete('/profile/reservations/flights/:toolKey.json', (request) => {
    const { body, session, world } = request;
    checkInvitation(request, body);
    const tool = toolOf(request);
    // Tickets booked under another tool are left out here, so naming them ends in the 404 of
    // namedTickets.
    const own = world.flights.reservations.of(session.member).filter((each) => each.tool === tool);
    const { reservation, tickets } = namedTickets(body, own);
    refund(reservation, tickets, world);
    return { message: 'Your refund has been requested. It takes up to ten business days.' };
  });

  api.delete('/flights/listing/bookings/:id.json', ({ params, session, world }) => {
    const { id } = fields(params, { id: filled });
    const listing = world.flights.reservations.openListing(id, session.member);
    // This has to come before the cancellation, so that a refused listing keeps its state.
    if (listing.odd?.refusal) throw new Refusal(listing.odd.refusal);
    world.flights.changes.cancel(listing);
    listing.isCancelled = true;
    return { message: 'You are not listed any more.' };
  });
};
