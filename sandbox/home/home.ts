import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { gamification } from './campaigns.routes.ts';
import { cards } from './cards.routes.ts';
import { feedback } from './feedback.routes.ts';
import { HotelSearches } from './hotel-searches.ts';
import { recentSearches } from './recent-searches.routes.ts';

/** What the home tab shows. */
export class Home implements Feature {
  readonly routes = [cards, feedback, gamification, recentSearches];
  readonly hotelSearches: HotelSearches;

  constructor({ members }: Account) {
    this.hotelSearches = new HotelSearches(members);
  }
}
