/*
 * Keeps a list of hotel searches for each member, with at most one remembered search for a
 * destination. Changes put a new array into the map, so a list handed out earlier stays as it was.
 */
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day } from '../core/days.ts';
import { placesOf } from '../core/places.ts';
import type { Stay } from '../hotels/rates.ts';

interface HotelSearch extends Stay {
  id: number;
  destination: string;
  latitude: number;
  longitude: number;
  countryCode: string;
  locationType: string;
}

/**
 * A function, so that each member gets a list of their own. The stays start a week apart:
 * `day(14)`, `day(21)` and `day(28)`, each ending four days later.
 */
const sampleSearches = () =>
  placesOf('Lisbon', 'New York', 'Interlaken').map(
    ({ name: destination, latitude, longitude, countryCode }, index) => ({
      id: index + 1,
      destination,
      latitude,
      longitude,
      countryCode,
      locationType: 'city',
      checkin: day(14 + 7 * index),
      checkout: day(18 + 7 * index),
      guests: index ? ['2'] : ['2', '1'],
    }),
  );

/** What members searched last, the newest first. */
export class HotelSearches {
  private readonly searches: Map<Member, readonly HotelSearch[]>;
  private lastId = sampleSearches().length;

  constructor({ all }: Members) {
    this.searches = new Map(all.map((member) => [member, sampleSearches()]));
  }

  of(member: Member): readonly HotelSearch[] {
    return this.searches.get(member) ?? [];
  }

  /** Takes the place of an older search for the same destination. */
  remember(member: Member, search: Omit<HotelSearch, 'id'>): void {
    // This must come before the new search is added, or it would be removed as well.
    this.forget(member, search.destination);
    this.searches.set(member, [{ id: ++this.lastId, ...search }, ...this.of(member)]);
  }

  forget(member: Member, destination: string): void {
    const others = this.of(member).filter((search) => search.destination !== destination);
    this.searches.set(member, others);
  }
}
