import type { FastifyInstance } from 'fastify';

/** What the app may send from its own origin. Its marks for itself (`No-Auth`, cache hints) must not leave it. */
const headers = [
  'authorization',
  'content-type',
  'x-api-call',
  'x-api-call-v2',
  'x-app-name',
  'x-airline',
  'x-user',
  'x-remember-me-token',
  'x-requested-with',
  'memberid',
  'enctype',
  'no-version',
];

export function allowCrossOrigin(server: FastifyInstance): void {
  server.addHook('onRequest', async (request, reply) => {
    reply.header('access-control-allow-origin', '*');
    if (request.method !== 'OPTIONS') return;
    await reply
      .headers({
        'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
        'access-control-allow-headers': headers.join(', '),
        'access-control-max-age': '600',
      })
      .code(204)
      .send();
  });
}
