import type { FastifyError, FastifyInstance } from 'fastify';

/**
 * The API says no. Most bodies hold `error_code` and `error_description`, some endpoints answer `error` or
 * `message` instead. Only a token that does not count (any more) is answered with 401, nothing with 403:
 * the app takes both for the end of the session.
 */
export class Refusal extends Error {
  readonly status: 200 | 400 | 401 | 404 | 409 | 422;
  /** Few endpoints answer a text as it is. */
  readonly body: Record<string, unknown> | string;

  constructor(body: Refusal['body'], status: Refusal['status'] = 422) {
    super(JSON.stringify(body));
    this.body = body;
    this.status = status;
  }
}

/** The app tells refusals apart by their code and shows their description. */
export const refused = (error_code: string, error_description: string) =>
  new Refusal({ error_code, error_description });

export function answerRefusals(server: FastifyInstance): void {
  server.setErrorHandler<FastifyError | Refusal>((error, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(`${request.method} ${request.url}`, error);
    return reply.code(status).send({ error_code: error.code ?? 'Failed', error_description: error.message });
  });
}

export function refuseUnknownPaths(server: FastifyInstance): void {
  server.setNotFoundHandler(({ method, url }, reply) =>
    reply
      .code(404)
      .send({ error_code: 'NotFound', error_description: `The sandbox does not know ${method} ${url}` }),
  );
}
