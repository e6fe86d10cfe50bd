import type { FastifyRequest } from 'fastify';
import { fields, id, oneOf, optional } from '../server/fields.ts';
import { checkTools, partyOf } from './travelers.ts';
import type { SearchTool } from './results/flight-search.ts';

/** What a member has to be granted for each tool: one of these. */
const grants: Record<SearchTool, readonly string[]> = {
  ticketing: ['ticketing', 'ticketing_invited'],
  listing: ['listing'],
  cobus: ['cobus', 'cobus_admin'],
  check_loads: ['check_loads'],
};

/** The tool that the path names, once the member may use it. */
export function toolOf({ params, session }: FastifyRequest): SearchTool {
  const { toolKey } = fields(params, { toolKey: oneOf(...(Object.keys(grants) as SearchTool[])) });
  checkTools(session.member, ...grants[toolKey]);
  return toolKey;
}

/** Whoever flies on the benefits of somebody else says so, in the query or in the body. */
export function checkInvitation({ session, world }: FastifyRequest, source: unknown): void {
  const { invited_traveler_id } = fields(source, { invited_traveler_id: optional(id) });
  partyOf(world, session.member, invited_traveler_id?.toString());
}
