/*
 * Keeps the searches of all members in one list in memory, in the order in which they were added,
 * and starts it with three samples for the ordinary member. Reading and removing both go through
 * `of`, so nobody reaches the searches of others.
 */
import type { Member } from '../../account/member.ts';
import type { Members } from '../../account/members.ts';
import { day, moment } from '../../core/days.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Flight } from '../flight.ts';
import { flightCalled } from '../timetable.ts';

/** Flights whose free seats a member wants to look up again. */
interface SavedSearch {
  id: number;
  member: Member;
  flights: readonly Flight[];
  savedAt: string;
}

/** Their free seats come at once, later, or never. */
const toDenver = [901, 905, 906, 907, 908, 909, 912, 915, 916, 917].map((number) => `NV ${number} JFK`);

export class SavedSearches {
  private all: readonly SavedSearch[] = [];
  /**
   * Counted up before use, so the samples get 401 to 403. An id isn't given again after a removal.
   */
  private lastId = 400;

  constructor({ ordinary: member }: Members['sample']) {
    // Flight names, days until they fly, and days since they were saved. The oldest must come
    // first, because `of` goes by the order of adding and not by `savedAt`.
    for (const [names, inDays, daysAgo] of [
      [['NV 1266 LIS'], 31, 5],
      [['NV 1285 JFK', 'NV 1287 JFK', 'NV 1289 JFK'], 13, 2],
      [toDenver, 9, 1],
    ] as const) {
      const flights = names.map((name) => flightCalled(name, day(inDays)));
      this.add({ member, flights, savedAt: moment(-daysAgo) });
    }
  }

  /** The latest first. */
  of(member: Member): readonly SavedSearch[] {
    // `filter` makes a new list, so `reverse` doesn't turn `all` around.
    return this.all.filter((search) => search.member === member).reverse();
  }

  find(member: Member, id: string): SavedSearch {
    // The id comes from a path as text, but is kept as a number.
    const search = this.of(member).find((search) => String(search.id) === id);
    if (!search) throw new Refusal({ error: 'This search is not saved any more.' }, 404);
    return search;
  }

  add(saved: Omit<SavedSearch, 'id'>): void {
    this.all = [...this.all, { ...saved, id: ++this.lastId }];
  }

  remove(member: Member, id: string): void {
    // Throws if the member has no such search, before the list is touched.
    const removed = this.find(member, id);
    this.all = this.all.filter((search) => search !== removed);
  }
}
