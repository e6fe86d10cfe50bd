/*
 * Holds the interests on offer with their defaults, and each member's departures from them.
 * Reading lays the member's choices over the defaults.
 */
import type { Member } from '../account/member.ts';

/** Of the first two a phone's own settings decide. */
export const interests = [
  { id: 'general_notification', name: 'All push notifications', method: 'PUSH', subscribed: true },
  { id: 'flex', name: 'FLEX questions and answers', method: 'PUSH', subscribed: true },
  { id: 'load_alerts', name: 'Flight load alerts', method: 'PUSH', subscribed: true },
  { id: 'price_drops', name: 'Price drops on my watchlist', method: 'PUSH', subscribed: false },
  { id: 'hotel_deals', name: 'Hotel deals', method: 'EMAIL', subscribed: true },
  { id: 'cruise_deals', name: 'Cruise deals', method: 'EMAIL', subscribed: false },
  { id: 'member_rewards', name: 'Member rewards', method: 'EMAIL', subscribed: true },
  { id: 'news', name: 'News from ORVO Travel', method: 'EMAIL', subscribed: false },
];

/** What each member wants to hear of. */
export class Subscriptions {
  /**
   * Holds only what a member has set, so a changed default reaches everyone who has not chosen.
   */
  private readonly changes = new Map<Member, Record<string, boolean>>();

  of(member: Member): typeof interests {
    const changed = this.changes.get(member);
    // Each entry is a copy, so the shared defaults stay untouched. The ?? lets a stored false win:
    // flex is on by default, yet stays off once declined.
    return interests.map((interest) => ({
      ...interest,
      subscribed: changed?.[interest.id] ?? interest.subscribed,
    }));
  }

  change(member: Member, id: string, subscribed: boolean): void {
    // Spreading undefined adds nothing, so a member's first change needs no entry beforehand.
    this.changes.set(member, { ...this.changes.get(member), [id]: subscribed });
  }
}
