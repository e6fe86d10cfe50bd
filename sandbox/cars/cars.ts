import type { Feature } from '../feature.ts';
import { cars } from './cars.routes.ts';

/** The cars that wait at the airports of the world. */
export class Cars implements Feature {
  readonly routes = [cars];
}
