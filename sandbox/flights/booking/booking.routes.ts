/*
 * Answers the POST that turns a search with chosen flights into a reservation. The request goes
 * through the invitation check, the search and an order built from its body, then through the
 * checks of what can still be booked. Nothing is reserved until all of these have passed, so a
 * refused try can be repeated on the same search.
 */
import type { Routes } from '../../feature.ts';
import { breakConnection, giveUp } from '../../server/faults.ts';
import { checkInvitation } from '../tools.ts';
import { book, checkBookable } from './booking.ts';
import { chosenSearch, newSearch } from './chosen-search.ts';
import { listingOrder } from './listing-order.ts';
import { insist } from './refuse.ts';
import { ticketOrder } from './ticket-order.ts';

/** From the chosen flights to a reservation. */
export const booking: Routes = (api) => {
  api.post('/flights/:toolKey/searches/:searchId/book.json', (request, reply) => {
    checkInvitation(request, request.body);
    const search = chosenSearch(request);
    if (!search) return newSearch(request);
    insist(!search.booked, 'DuplicateBooking');

    const { body, world } = request;
    const { tool } = search.wishes;
    const order = (tool === 'listing' ? listingOrder : ticketOrder)(body, search, world);
    checkBookable(search, order, world);
    const outcome = world.flights.outcomes.next(search, order.copyTo);
    if (outcome === 'expired') {
      world.flights.searches.end(search);
      return newSearch(request);
    }

    // Booked before the outcome is acted on: after lost, gateway or empty the reservation stands,
    // though the answer does not tell of it.
    const { id } = book(search, order, world);
    switch (outcome) {
      case 'lost':
        breakConnection(request);
        // Fastify would otherwise still expect an answer from this handler.
        return reply.hijack();
      case 'gateway':
        return giveUp(reply);
      case 'empty':
        return {};
      default:
        return { redirect: `/flights/${tool}/bookings/${id}` };
    }
  });
};
