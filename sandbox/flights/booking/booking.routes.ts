import type { Routes } from '../../feature.ts';
import { breakConnection } from '../../server/faults.ts';
import { fields, filled, nullable, optional, text } from '../../server/fields.ts';
import { flyingAmong } from '../passengers.ts';
import { checkInvitation, toolOf } from '../tools.ts';
import { chosenSearch, newSearch } from './chosen-search.ts';
import { itineraryAnswer } from './itinerary.ts';
import type { BookingTool } from './reservations.ts';

const path = '/flights/:toolKey/searches/:searchId/book.json';

/** From the chosen flights to a reservation. */
export const booking: Routes = (api) => {
  api.post(path, (request, reply) => {
    checkInvitation(request, request.body);
    const { copy_confirmation_email: copyTo } = fields(request.body, {
      copy_confirmation_email: optional(nullable(text)),
    });
    const search = chosenSearch(request);
    if (!search) return newSearch(request);
    if (search.booked) return { error: 'DuplicateBooking' };

    const { core, flights } = request.world;
    const { refusal, outcome } = flights.outcomes.next(search, copyTo ?? '');
    if (refusal) return { error: refusal };
    if (outcome === 'expired') {
      flights.searches.end(search);
      return newSearch(request);
    }
    const { member, tool, passengers } = search.wishes;
    const { choices } = search;
    for (const { journey, cabin } of choices) {
      for (const flight of journey) flights.seats.take(flight, cabin, flyingAmong(passengers).length);
    }
    const reservation = flights.reservations.add({
      tool: tool as BookingTool,
      member,
      passengers,
      flights: choices,
    });
    search.booked = reservation.id;
    core.outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: `Your flights: ${reservation.pnr}`,
      text: choices
        .flatMap(({ journey }) => journey.map(({ airline, number }) => airline + number))
        .join(', '),
    });
    switch (outcome) {
      case 'lost':
        breakConnection(request);
        return reply.hijack();
      case 'gateway':
        return reply.code(504).type('text/html').send('<h1>504 Gateway Time-out</h1>');
      case 'empty':
        return {};
      default:
        return { redirect: `/flights/${tool}/bookings/${reservation.id}` };
    }
  });

  api.get('/profile/reservations/flights/:toolKey/:id.json', (request) => {
    checkInvitation(request, request.query);
    const { params, session, world } = request;
    const { id } = fields(params, { id: filled });
    return itineraryAnswer(world.flights.reservations.find(id, toolOf(request), session.member));
  });
};
