/*
 * Leads a member from a search to chosen flights: one route begins a search, and three show the
 * flights of a segment, change its day or choose among them. The search lives in the world between
 * requests, and those three get it through find, after checking tool and invitation. A search that
 * is no longer there is answered with a redirect, not an error, while a wish that can't be met
 * throws a Refusal.
 */
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../feature.ts';
import { date, fields, filled, oneOf } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { SEATS_GONE } from './checks.routes.ts';
import { routeIdOf } from './flight-answer.ts';
import { holds, offersOf } from './offers.ts';
import { wishesOf } from './search-request.ts';
import { selectionsPage } from './selections-page.ts';
import { checkInvitation, toolOf } from '../tools.ts';

const segmentPath = '/flights/:toolKey/searches/:searchId/segments/:segmentId';

/** The search and the place of its segment, or the way to a new search once it has run out. */
function find({ params, session, world }: FastifyRequest, tool: string) {
  const { searchId, segmentId } = fields(params, { searchId: filled, segmentId: filled });
  const search = world.flights.searches.find(searchId, session.member);
  // A search that isn't found and one of another tool end alike, as undefined differs from any
  // tool.
  if (search?.wishes.tool !== tool) return { redirect: `/flights/${tool}/searches/new` };
  // Segments count from 1 in the path and from 0 here. "0" or a word finds no segment and ends in
  // the 404 below.
  const index = Number(segmentId) - 1;
  if (!search.segments[index]) throw new Refusal({ error: 'This trip has no such flight.' }, 404);
  return { search, index };
}

/** From a search to the flights that are booked. */
export const searches: Routes = (api) => {
  api.post('/flights/:toolKey/searches.json', (request) => {
    const { body, session, world } = request;
    const wishes = wishesOf(body, toolOf(request), session.member, world);
    return { search_id: world.flights.searches.begin(wishes).id };
  });

  api.get(`${segmentPath}/selections/new.json`, (request) => {
    const tool = toolOf(request);
    checkInvitation(request, request.query);
    const found = find(request, tool);
    return 'redirect' in found ? found : selectionsPage(found.search, found.index, request.world);
  });

  api.put(`${segmentPath}.json`, (request) => {
    const tool = toolOf(request);
    checkInvitation(request, request.body);
    const { flight_date } = fields(request.body, { flight_date: date, showModifyResults: oneOf('true') });
    const found = find(request, tool);
    if ('redirect' in found) return found;
    const { search, index } = found;
    // move() checks nothing itself, so this has to come first.
    if (!search.canMove(index, flight_date)) {
      throw new Refusal({ error: 'No flights can be booked on this day.' });
    }
    search.move(index, flight_date);
    return {};
  });

  api.post(`${segmentPath}/selections.json`, (request) => {
    const tool = toolOf(request);
    checkInvitation(request, request.body);
    const form = fields(request.body, {
      entitlement: oneOf('PS', 'SA'),
      route_id: filled,
      service_class: oneOf('Y', 'F'),
    });
    const found = find(request, tool);
    if ('redirect' in found) return found;
    const { search, index } = found;

    const seat = { cabin: form.service_class, entitlement: form.entitlement };
    // The offers are worked out anew, so the choice is held against the seats as they are now and
    // not as the page showed them.
    const offers = offersOf(search, index, request.world.flights.seats);
    const offer = offers.find(({ journey }) => routeIdOf(journey) === form.route_id);
    if (!offer || !holds(offer, seat) || offer.journey.some(({ odd }) => odd?.gone)) {
      throw new Refusal({ error: SEATS_GONE });
    }
    const refusal = offer.journey.find(({ odd }) => odd?.refusal)?.odd?.refusal;
    if (refusal) {
      // Once the search has ended, find sends later requests for it to a new one.
      if (refusal.redirect) request.world.flights.searches.end(search);
      throw new Refusal({ ...refusal });
    }

    search.choose(index, { journey: offer.journey, ...seat });
    if (search.changesTicket) return { redirect: search.pathTo(index + 1) };
    // With two segments, index 0 leads on to segment 2 and index 1 to the booking. A changed
    // ticket has already returned to the segment just chosen.
    const isComplete = index + 1 === search.segments.length;
    return {
      redirect: isComplete ? `/flights/${tool}/searches/${search.id}/book` : search.pathTo(index + 2),
    };
  });
};
