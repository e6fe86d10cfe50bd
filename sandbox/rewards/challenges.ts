/*
 * Runs one booking challenge for each of a few airlines and keeps in memory who takes part and
 * what they have recorded. Methods that are given a campaign id first check that it is the one of
 * the member's airline. A transaction then needs a yes from the member, so answer has to come
 * before add. The key under which a transaction is stored decides what counts as a repeat, and the
 * shared total is worked out anew from the stored bookings.
 */
import type { Member } from '../account/member.ts';
import { day } from '../core/days.ts';
import { refused, Refusal } from '../server/refusal.ts';

/** A campaign in which the members of an airline book towards one goal. */
interface Challenge {
  id: number;
  airlineCode: string;
  /**
   * Stops members from joining or leaving, but add and cancel still work.
   */
  finished: boolean;
  redeemable: boolean;
  /** Nights. */
  goal: number;
  /** Nights that others have booked. */
  nights: number;
}

export interface Transaction {
  type: 'booking' | 'goal_met' | 'free_entry';
  section: 'hotels' | 'cars' | 'flights';
  /**
   * Goes into the total for a booking only; the other types carry a number that is not summed.
   */
  nights: number;
  /** Of a booking. */
  itineraryId?: string;
}

/**
 * The lookup takes the first entry with the airline's code, so a second one for the same airline
 * would never be found.
 */
const sampleChallenges: readonly Challenge[] = [
  { id: 3, airlineCode: 'TL', finished: false, redeemable: true, goal: 400, nights: 256 },
  { id: 4, airlineCode: 'BW', finished: true, redeemable: true, goal: 800, nights: 811 },
  { id: 5, airlineCode: 'OK', finished: false, redeemable: true, goal: 400, nights: 398 },
];

export class Challenges {
  private readonly answers = new Map<Member, boolean>();
  private readonly transactions = new Map<Member, Map<string, Transaction>>();
  private newDays = 0;

  constructor(newAtBelwick: Member, nearGoal: Member) {
    // The yes must be stored first, since add refuses a member without it. The id below has to be
    // that of the member's airline, or the constructor throws.
    this.answers.set(newAtBelwick, true).set(nearGoal, true);
    this.add(newAtBelwick, 4, { type: 'booking', section: 'hotels', nights: 1, itineraryId: 'EAN:PKG:1' });
  }

  /** What the airline of the member runs. */
  of({ record }: Member): Challenge | undefined {
    return sampleChallenges.find(({ airlineCode }) => airlineCode === record.member.airline_code);
  }

  /** Whether the member takes part: null without an answer. */
  answerOf(member: Member): boolean | null {
    return this.answers.get(member) ?? null;
  }

  answer(member: Member, id: number, participating: boolean): void {
    // Once the challenge is over, the answer can no longer change in either direction.
    if (this.named(member, id).finished) throw refused('CAMPAIGN_FINISHED', 'This campaign is over.');
    this.answers.set(member, participating);
  }

  transactionsOf(member: Member): readonly Transaction[] {
    return [...(this.transactions.get(member)?.values() ?? [])];
  }

  hasFreeEntry(member: Member): boolean {
    // A member without any transactions has the entry too, as undefined is negated to true.
    return !this.transactions.get(member)?.has(this.keyOf({ type: 'free_entry' }));
  }

  /** That all have booked together. */
  nightsOf(challenge: Challenge): number {
    // Starts from the nights of others and adds the bookings of members whose airline runs this
    // challenge: 398 and a booking of 3 make 401. The challenge is compared by identity, so it
    // must be the object that of returned.
    return [...this.transactions.keys()]
      .filter((member) => this.of(member) === challenge)
      .flatMap((member) => this.transactionsOf(member))
      .filter(({ type }) => type === 'booking')
      .reduce((sum, { nights }) => sum + nights, challenge.nights);
  }

  add(member: Member, id: number, transaction: Transaction): void {
    const challenge = this.named(member, id);
    const { type } = transaction;
    // No answer and a no are refused alike. This comes after the check of the id, so a foreign
    // campaign gives 404 whether or not the member takes part.
    if (!this.answerOf(member)) throw refused('NOT_PARTICIPATING', 'You have not joined this campaign.');
    if (type === 'goal_met' && this.nightsOf(challenge) < challenge.goal) {
      throw refused('GOAL_NOT_MET', 'The goal has not been reached yet.');
    }
    if (type === 'free_entry' && !this.hasFreeEntry(member)) {
      throw refused('ENTRY_USED', 'You have used the free entry of today.');
    }
    const own = this.transactions.get(member) ?? new Map<string, Transaction>();
    // An equal key overwrites, so a booking sent again with other nights counts with the latest
    // number.
    this.transactions.set(member, own.set(this.keyOf(transaction), transaction));
  }

  cancel(member: Member, id: number, itineraryId: string): void {
    this.named(member, id);
    // Finds the booking by the same key under which add has stored it; nothing happens when there
    // is none.
    this.transactions.get(member)?.delete(this.keyOf({ type: 'booking', itineraryId }));
  }

  /** Everybody has a free entry again. */
  beginNewDay(): void {
    // Nothing is deleted: free entries are looked up under the key of the new day, and the old
    // ones stay among the transactions.
    this.newDays++;
  }

  /** What is sent again counts once, and a free entry once a day. */
  private keyOf({ type, itineraryId }: Pick<Transaction, 'type' | 'itineraryId'>): string {
    // A booking becomes 'booking,EAN:PKG:7'. A met goal without an itinerary becomes 'goal_met,',
    // because join turns undefined into nothing, and so is stored once for each member.
    return [type, type === 'free_entry' ? day(this.newDays) : itineraryId].join();
  }

  private named(member: Member, id: number): Challenge {
    const challenge = this.of(member);
    // Also covers an airline without a challenge: undefined never equals a number, so that ends in
    // the 404 as well.
    if (challenge?.id === id) return challenge;
    throw new Refusal({ error_code: 'NotFound', error_description: 'There is no such campaign.' }, 404);
  }
}
