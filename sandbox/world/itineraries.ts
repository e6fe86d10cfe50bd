import type { Member } from './members.ts';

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

export interface SharedItinerary {
  id: string;
  owner: Member;
  coTravelers: CoTraveler[];
}
