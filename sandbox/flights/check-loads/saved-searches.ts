import type { Member } from '../../account/member.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Flight } from '../flight.ts';

/** Flights whose free seats a member wants to look up again. */
interface SavedSearch {
  id: number;
  member: Member;
  flights: readonly Flight[];
  savedAt: string;
}

export class SavedSearches {
  private all: readonly SavedSearch[] = [];
  private lastId = 400;

  /** The latest first. */
  of(member: Member): readonly SavedSearch[] {
    return this.all.filter((search) => search.member === member).reverse();
  }

  find(member: Member, id: string): SavedSearch {
    const search = this.of(member).find((search) => String(search.id) === id);
    if (!search) throw new Refusal({ error: 'This search is not saved any more.' }, 404);
    return search;
  }

  add(saved: Omit<SavedSearch, 'id'>): void {
    this.all = [...this.all, { ...saved, id: ++this.lastId }];
  }

  remove(member: Member, id: string): void {
    const removed = this.find(member, id);
    this.all = this.all.filter((search) => search !== removed);
  }
}
