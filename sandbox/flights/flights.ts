import type { Feature } from '../feature.ts';

/** Which flights there are, who may fly on them, and what is asked of them. */
export class Flights implements Feature {
  readonly routes = [];
}
