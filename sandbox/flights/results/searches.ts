/*
 * Keeps the running searches of all members in one list, where each is found by its id together
 * with its member.
 */
import type { Member } from '../../account/member.ts';
import { FlightSearch, type Wishes } from './flight-search.ts';

/** What members search for, until it runs out. */
export class Searches {
  /**
   * Replaced at each change, not altered, so a list that `all` has handed out stays as it was.
   */
  private known: readonly FlightSearch[] = [];

  /** The latest last. */
  get all(): readonly FlightSearch[] {
    return this.known;
  }

  begin(wishes: Wishes): FlightSearch {
    const search = new FlightSearch(wishes);
    this.known = [...this.known, search];
    return search;
  }

  /**
   * Someone else's search is as unknown as one that has ended.
   */
  find(id: string, member: Member): FlightSearch | undefined {
    return this.known.find((search) => search.id === id && search.wishes.member === member);
  }

  end(ended: FlightSearch): void {
    this.known = this.known.filter((search) => search !== ended);
  }

  endAll(): void {
    this.known = [];
  }
}
