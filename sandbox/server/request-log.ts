import type { IncomingHttpHeaders } from 'node:http';
import type { FastifyInstance, FastifyRequest } from 'fastify';

export interface LoggedRequest {
  method: string;
  /** Without its query. */
  path: string;
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
}

const LIMIT = 500;
const cardData = new Set(['cc_number', 'card_number', 'cardNumber', 'ccv', 'security_code']);

/** The last requests, refused ones too, for tests to look at. Card data is never kept. */
export class RequestLog {
  readonly entries: LoggedRequest[] = [];

  install(server: FastifyInstance): void {
    const logged = new WeakMap<FastifyRequest, LoggedRequest>();
    server.addHook('onRequest', async (request) => {
      const { method, headers } = request;
      const query = request.query as LoggedRequest['query'];
      const entry = { method, path: pathOf(request), query, headers, body: undefined };
      logged.set(request, entry);
      if (this.entries.push(entry) > LIMIT) this.entries.shift();
    });
    server.addHook('preValidation', async (request) => {
      const entry = logged.get(request);
      if (entry && request.body) entry.body = withoutCardData(request.body);
    });
  }
}

export const pathOf = (request: FastifyRequest) => request.url.split('?')[0] as string;

/** Some requests have the number where others have the token of a stored card. */
const isNumber = (name: string, value: unknown) => name === 'token' && /^\d{13,19}$/.test(String(value));

const withoutCardData = (body: unknown): unknown =>
  JSON.parse(
    JSON.stringify(body, (name, value) =>
      (cardData.has(name) && value) || isNumber(name, value) ? '(card data)' : value,
    ),
  );
