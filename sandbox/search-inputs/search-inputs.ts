import type { Feature } from '../feature.ts';
import { demandCalendar } from './demand-calendar.routes.ts';
import { geocoder } from './geocoder.routes.ts';
import { PlaceSessions } from './place-sessions.ts';
import { placeSearch } from './place-search.routes.ts';
import { states } from './states.routes.ts';

/** What the pickers of places, addresses and dates ask for. */
export class SearchInputs implements Feature {
  readonly routes = [demandCalendar, geocoder, placeSearch, states];
  readonly placeSessions = new PlaceSessions();
}
