import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../feature.ts';
import { breakConnection } from '../../server/faults.ts';
import { fields, filled, nullable, optional, text } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { flyingAmong } from '../passengers.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { checkInvitation, toolOf } from '../tools.ts';
import { choicesOf, listingPage, ticketPage } from './booking-page.ts';
import { itineraryAnswer } from './itinerary.ts';
import type { BookingTool } from './reservations.ts';

const path = '/flights/:toolKey/searches/:searchId/book.json';

/** Nothing once the search has run out, or where flights are still to be chosen. */
function searchOf(request: FastifyRequest): FlightSearch | undefined {
  const { params, session, world } = request;
  const tool = toolOf(request);
  const { searchId } = fields(params, { searchId: filled });
  const search = world.flights.searches.find(searchId, session.member);
  const isChosen = search?.wishes.tool === tool && search.segments.every(({ chosen }) => chosen);
  return isChosen ? search : undefined;
}

const newSearch = (request: FastifyRequest) => ({ redirect: `/flights/${toolOf(request)}/searches/new` });

/** From the chosen flights to a reservation. */
export const booking: Routes = (api) => {
  api.get(path, (request) => {
    checkInvitation(request, request.query);
    const search = searchOf(request);
    if (!search) return newSearch(request);
    if (search.booked) throw new Refusal({ error: 'These flights are booked already.', redirect: 'back' });
    return { locals: search.wishes.tool === 'listing' ? listingPage(search) : ticketPage(search) };
  });

  api.post(path, (request, reply) => {
    checkInvitation(request, request.body);
    const { copy_confirmation_email: copyTo } = fields(request.body, {
      copy_confirmation_email: optional(nullable(text)),
    });
    const search = searchOf(request);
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
    const choices = choicesOf(search);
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
