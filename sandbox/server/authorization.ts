import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Session, World } from '../world/world.ts';
import { Refusal } from './refusal.ts';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Answered without a session too. */
    open?: boolean;
  }
  interface FastifyRequest {
    /** The member who asks. Only on routes that are not open. */
    session: Session;
  }
}

/** Options of a route that visitors may ask as well. */
export const open = { config: { open: true } };

/** The session whose token the request carries, an expired one too. */
export function heldSession(request: FastifyRequest, world: World): Session | undefined {
  const token = /^Token token=(.+)$/.exec(request.headers.authorization ?? '')?.[1];
  return token ? world.sessions.get(token) : undefined;
}

export const noSession = () =>
  new Refusal({ error_code: 'InvalidToken', error_description: 'Please log in again.' }, 401);

export function authorize(server: FastifyInstance, world: World): void {
  server.decorateRequest('session');
  server.addHook('onRequest', async (request) => {
    if (request.is404 || request.routeOptions.config.open) return;
    const session = heldSession(request, world);
    if (!session || session.expired) throw noSession();
    request.session = session;
  });
}
