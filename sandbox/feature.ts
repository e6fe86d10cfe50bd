import type { FastifyInstance, FastifyRequest } from 'fastify';

/**
 * Adds paths to the API, or to the sites around it. Every path wants a session unless it is `open` or `plain`.
 * What is remembered comes with each request, as `request.world`.
 */
export type Routes = (api: FastifyInstance) => void;

/** A feature of the app as the sandbox plays it: what it answers, and its part of the world. */
export interface Feature {
  readonly routes: readonly Routes[];
  /** Its values of the remote configuration, each a text; some hold JSON. */
  remoteConfiguration?(request: FastifyRequest): Record<string, string>;
}
