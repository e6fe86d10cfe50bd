import type { Feature } from '../feature.ts';
import { cms } from './cms.routes.ts';

/** Cruise deals, and the engine that finds and books others. */
export class Cruises implements Feature {
  readonly routes = [cms];
}
