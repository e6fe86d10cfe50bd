import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day } from '../core/days.ts';
import { placesOf } from '../core/places.ts';

interface HotelSearch {
  id: number;
  destination: string;
  latitude: number;
  longitude: number;
  countryCode: string;
  locationType: string;
  checkin: string;
  checkout: string;
  travelers: string;
  rooms: number;
  picture: string;
}

const sampleSearches = (): HotelSearch[] =>
  placesOf('Lisbon', 'New York', 'Interlaken').map(
    ({ name: destination, latitude, longitude, countryCode, picture }, index) => ({
      id: index + 1,
      destination,
      latitude,
      longitude,
      countryCode,
      locationType: 'city',
      checkin: day(14 + 7 * index),
      checkout: day(18 + 7 * index),
      travelers: index ? '2' : '2-1',
      rooms: index ? 1 : 2,
      picture,
    }),
  );

/** What members searched last. */
export class HotelSearches {
  private readonly searches: Map<Member, readonly HotelSearch[]>;

  constructor({ all }: Members) {
    this.searches = new Map(all.map((member) => [member, sampleSearches()]));
  }

  of(member: Member): readonly HotelSearch[] {
    return this.searches.get(member) ?? [];
  }

  forget(member: Member, destination: string): void {
    const others = this.of(member).filter((search) => search.destination !== destination);
    this.searches.set(member, others);
  }
}
