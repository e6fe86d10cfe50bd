import type { Feature } from '../feature.ts';
import { sharedItineraries } from './shared-itineraries.routes.ts';
import { SharedItineraries } from './shared-itineraries.ts';

export class Trips implements Feature {
  readonly routes = [sharedItineraries];
  readonly sharedItineraries = new SharedItineraries();
}
