import type { FastifyInstance } from 'fastify';
import type { World } from '../world/world.ts';

/** Adds its part of the API, or of the sites around it. Every route wants a session unless it is `open` or `plain`. */
export type Area = (api: FastifyInstance, world: World) => void;
