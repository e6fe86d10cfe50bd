/*
 * Holds what the home tab knows about members and sets it up with samples when the sandbox starts.
 * Route handlers reach this state through `world.home` and look it up by the member of the
 * session. The maps go by the identity of the `Member` object, so a copy of a member would find
 * nothing.
 */
import type { FastifyRequest } from 'fastify';
import type { Account } from '../account/account.ts';
import type { Member } from '../account/member.ts';
import { day } from '../core/days.ts';
import type { Feature } from '../feature.ts';
import { AbandonedRooms } from './abandoned-rooms.ts';
import { cards } from './cards.routes.ts';
import { feedback } from './feedback.routes.ts';
import { landingPage } from './landing-page.ts';
import { RecentHotels } from './recent-hotels.ts';
import { recentSearches } from './recent-searches.routes.ts';
import { reviews } from './reviews.routes.ts';

/** What the home tab shows. */
export class Home implements Feature {
  readonly routes = [cards, feedback, recentSearches, reviews];
  readonly recentHotels: RecentHotels;
  readonly abandonedRooms: AbandonedRooms;
  /** For a flight that a member has booked. */
  readonly roomOffers: Map<Member, object>;
  /** What members answered to the question for a rating. */
  readonly reviews = new Map<Member, { review_sent: boolean; review_denied: boolean }>();

  constructor({ members: { sample } }: Account) {
    this.recentHotels = new RecentHotels(sample.ordinary);
    this.abandonedRooms = new AbandonedRooms(sample.ordinary);
    const offer = { id: 1, city: 'Lisbon', airport_code: 'LIS' };
    const days = { estimated_checkin: day(10), estimated_checkout: day(13) };
    this.roomOffers = new Map([[sample.newAtTallis, { ...offer, ...days }]]);
  }

  remoteConfiguration(request: FastifyRequest) {
    // Built for each request, because its addresses contain the request's protocol, and handed
    // over as a JSON string inside the configuration object.
    return { landingPage: JSON.stringify(landingPage(request)) };
  }
}
