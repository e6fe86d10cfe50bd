/*
 * Finds the search that a booking request speaks of, and says where to go when there is none to
 * book. A search counts only if it belongs to the member and the tool of the path and has all its
 * segments chosen.
 */
import type { FastifyRequest } from 'fastify';
import { fields, filled } from '../../server/fields.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { toolOf } from '../tools.ts';

/** Nothing once the search has run out, or where flights are still to be chosen. */
export function chosenSearch(request: FastifyRequest): FlightSearch | undefined {
  // One that is booked already is returned too, so callers must look at booked themselves.
  const { params, session, world } = request;
  const tool = toolOf(request);
  const { searchId } = fields(params, { searchId: filled });
  const search = world.flights.searches.find(searchId, session.member);
  const isChosen = search?.wishes.tool === tool && search.segments.every(({ chosen }) => chosen);
  return isChosen ? search : undefined;
}

export const newSearch = (request: FastifyRequest) => ({
  redirect: `/flights/${toolOf(request)}/searches/new`,
});
