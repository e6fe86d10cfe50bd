import type { Routes } from '../../feature.ts';
import { breakConnection } from '../../server/faults.ts';
import { fields, filled } from '../../server/fields.ts';
import { checkInvitation, toolOf } from '../tools.ts';
import { book, checkBookable } from './booking.ts';
import { chosenSearch, newSearch } from './chosen-search.ts';
import { itineraryAnswer } from './itinerary.ts';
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

    const { id } = book(search, order, world);
    switch (outcome) {
      case 'lost':
        breakConnection(request);
        return reply.hijack();
      case 'gateway':
        return reply.code(504).type('text/html').send('<h1>504 Gateway Time-out</h1>');
      case 'empty':
        return {};
      default:
        return { redirect: `/flights/${tool}/bookings/${id}` };
    }
  });

  api.get('/profile/reservations/flights/:toolKey/:id.json', (request) => {
    checkInvitation(request, request.query);
    const { params, session, world } = request;
    const { id } = fields(params, { id: filled });
    return itineraryAnswer(world.flights.reservations.find(id, toolOf(request), session.member));
  });

  api.delete('/flights/listing/bookings/:id.json', ({ params, session, world }) => {
    const { id } = fields(params, { id: filled });
    world.flights.reservations.openListing(id, session.member).isCancelled = true;
    return { message: 'You are not listed any more.' };
  });
};
