import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Session } from '../account/sessions.ts';
import type { World } from '../world.ts';
import { Refusal } from './refusal.ts';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Answered without a session too. */
    open?: boolean;
    /** Headers of the app that belong to the request. */
    marks?: readonly string[];
  }
  interface FastifyRequest {
    world: World;
    /** The member who asks. Only on routes that are not open. */
    session: Session;
  }
}

const usualMarks = ['authorization', 'x-api-call-v2', 'x-app-name'];
const allMarks = [...usualMarks, 'x-api-call'];

/** Options of a route that visitors may ask as well. */
export const open = { config: { open: true } };

/** Options of a route that the app asks without token and usual headers, but with those named. */
export const plain = (...marks: string[]) => ({ config: { open: true, marks } });

/** Options of a route that wants one header more than usual. */
export const marked = (mark: string) => ({ config: { marks: [...usualMarks, mark] } });

/** The session whose token the request carries, an expired one too. */
export function heldSession({ headers, world }: FastifyRequest): Session | undefined {
  const token = /^Token token=(.+)$/.exec(headers.authorization ?? '')?.[1];
  return world.account.sessions.find(token ?? '');
}

export const noSession = () =>
  new Refusal({ error_code: 'InvalidToken', error_description: 'Please log in again.' }, 401);

/** Only the app's own requests name an origin: people and tests may ask by hand, without its headers. */
function checkMarks({ headers, routeOptions }: FastifyRequest): void {
  if (!headers.origin) return;
  const { marks = usualMarks } = routeOptions.config;
  // Whether a token has to be there is the session's matter.
  const missing = marks.filter((name) => !headers[name] && name !== 'authorization');
  const unwanted = allMarks.filter((name) => headers[name] && !marks.includes(name));
  if (!missing.length && !unwanted.length) return;
  throw new Refusal(
    {
      error_code: 'InvalidHeaders',
      error_description: `Headers missing: ${missing.join(', ') || 'none'}; unwanted: ${unwanted.join(', ') || 'none'}`,
    },
    400,
  );
}

export function authorize(server: FastifyInstance): void {
  server.decorateRequest('session');
  server.addHook('onRequest', async (request) => {
    if (request.is404) return;
    checkMarks(request);
    if (request.routeOptions.config.open) return;
    const session = heldSession(request);
    if (!session || session.expired) throw noSession();
    request.session = session;
    request.world.account.sessions.latest = session;
  });
}
