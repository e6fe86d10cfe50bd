import { randomUUID } from 'node:crypto';
import { nameOf, type Member } from '../account/member.ts';
import { longForm } from '../hotels/ids.ts';
import { Refusal } from '../server/refusal.ts';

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

export class SharedItineraries {
  private readonly known = new Map<string, SharedItinerary>();
  private lastId = 0;

  /** By its id in either form. The first member who asks for an itinerary counts as its owner. */
  find(givenId: string, asker: Member): SharedItinerary {
    const id = longForm(givenId);
    const known = this.known.get(id);
    if (known) return known;
    const itinerary: SharedItinerary = { id, owner: asker, coTravelers: [] };
    this.add(itinerary, { name: nameOf(asker), address: asker.record.member.email, member: asker });
    this.known.set(id, itinerary);
    return itinerary;
  }

  /** Gives the code of the link that lets this person in. */
  add({ coTravelers }: SharedItinerary, person: Omit<CoTraveler, 'id' | 'shareCode'>): string {
    const shareCode = randomUUID();
    coTravelers.push({ id: ++this.lastId, shareCode, ...person });
    return shareCode;
  }

  findPerson(isWanted: (person: CoTraveler) => boolean) {
    for (const itinerary of this.known.values()) {
      const person = itinerary.coTravelers.find(isWanted);
      if (person) return { itinerary, person };
    }
    throw new Refusal({ message: 'This invitation does not exist any more.' }, 404);
  }
}
