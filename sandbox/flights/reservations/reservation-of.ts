import type { FastifyRequest } from 'fastify';
import { fields, filled } from '../../server/fields.ts';
import { toolOf } from '../tools.ts';
import { checkTools } from '../travelers.ts';
import type { Reservation } from './reservations.ts';

/** What a path names. Administrators know company business by a tool of their own. */
export function reservationOf(request: FastifyRequest): Reservation {
  const { params, session, world } = request;
  const { id, toolKey } = fields(params, { id: filled, toolKey: filled });
  const isAdministered = toolKey === 'cobus_admin';
  if (isAdministered) checkTools(session.member, toolKey);
  return world.flights.reservations.find(id, isAdministered ? 'cobus' : toolOf(request), session.member);
}
