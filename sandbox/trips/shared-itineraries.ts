import { randomUUID } from 'node:crypto';
import { nameOf, type Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { longForm } from '../hotels/ids.ts';
import { Refusal } from '../server/refusal.ts';
import type { HotelStays } from './hotel-stays.ts';

/** Somebody on an itinerary, its owner too. */
export interface CoTraveler {
  id: number;
  /** Of the link that lets the invited person in. */
  shareCode: string;
  name: string;
  /** An e-mail address or a phone number. */
  address: string;
  room?: number;
  /** Who has accepted the invitation. */
  member?: Member;
}

interface SharedItinerary {
  id: string;
  owner: Member;
  coTravelers: CoTraveler[];
}

const asCoTraveler = (member: Member) => ({
  name: nameOf(member),
  address: member.record.member.email,
  member,
});

export class SharedItineraries {
  private readonly known = new Map<string, SharedItinerary>();
  private lastId = 0;

  private readonly stays: HotelStays;

  constructor({ sample: { ordinary, friend } }: Members, stays: HotelStays) {
    this.stays = stays;
    const shared = stays.all.filter(({ member }) => member === friend);
    for (const { id } of shared) this.add(this.find(id, friend), asCoTraveler(ordinary));
  }

  /** By its id in either form, for those who are on it. */
  find(givenId: string, asker: Member): SharedItinerary {
    const id = longForm(givenId);
    const itinerary = this.known.get(id) ?? this.begin(id);
    if (itinerary?.coTravelers.some(({ member }) => member === asker)) return itinerary;
    throw new Refusal({ message: 'You have no such stay.' }, 404);
  }

  private begin(id: string): SharedItinerary | undefined {
    const owner = this.stays.all.find((stay) => stay.id === id)?.member;
    if (!owner) return undefined;
    const itinerary: SharedItinerary = { id, owner, coTravelers: [] };
    this.add(itinerary, { ...asCoTraveler(owner), room: 1 });
    this.known.set(id, itinerary);
    return itinerary;
  }

  /** Gives the code of the link that lets this person in. */
  add({ coTravelers }: SharedItinerary, person: Omit<CoTraveler, 'id' | 'shareCode'>): string {
    const shareCode = randomUUID();
    coTravelers.push({ id: ++this.lastId, shareCode, ...person });
    return shareCode;
  }

  hasJoined(givenId: string, member: Member): boolean {
    const itinerary = this.known.get(longForm(givenId));
    return !!itinerary?.coTravelers.some((person) => person.member === member);
  }

  findPerson(isWanted: (person: CoTraveler) => boolean) {
    for (const itinerary of this.known.values()) {
      const person = itinerary.coTravelers.find(isWanted);
      if (person) return { itinerary, person };
    }
    throw new Refusal({ message: 'This invitation does not exist any more.' }, 404);
  }
}
