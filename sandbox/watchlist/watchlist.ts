import type { Feature } from '../feature.ts';
import { hotelWatchers } from './hotel-watchers.routes.ts';
import { HotelWatchers } from './hotel-watchers.ts';

/** What members follow the price of. */
export class Watchlist implements Feature {
  readonly routes = [hotelWatchers];
  readonly hotels = new HotelWatchers();
}
