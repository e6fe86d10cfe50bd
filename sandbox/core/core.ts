/*
 * Holds what the features share: each instance has its own airlines, configuration and outbox,
 * which route handlers reach through the world of a request, next to the routes that answer for
 * the basics.
 */
import type { Feature } from '../feature.ts';
import { Airlines } from './airlines.ts';
import { Configuration } from './configuration.ts';
import { configuration } from './configuration.routes.ts';
import { Outbox } from './outbox.ts';
import { outside } from './outside.routes.ts';
import { pictures } from './pictures.routes.ts';
import { referenceData } from './reference-data.routes.ts';

/** What every feature stands on. */
export class Core implements Feature {
  readonly routes = [configuration, outside, pictures, referenceData];
  readonly airlines = new Airlines();
  readonly configuration = new Configuration();
  readonly outbox = new Outbox();
}
