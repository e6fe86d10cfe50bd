export interface CoTraveler {
  id: number;
  /** By which they are removed. */
  sharedItineraryId?: string;
  /** From 1. */
  room?: number;
  canRemove?: boolean;
  profileImageUrl?: string;
  /** Of one who has confirmed, like the next two. */
  fullName?: string;
  email?: string;
  /** Who has booked the stay. */
  owner?: boolean;
  /** The name under which somebody was invited who has not confirmed yet, and their address. */
  alias?: string;
  description?: string;
}

/** Who travels along on an itinerary. */
export interface CoTravelers {
  confirmedMembers: CoTraveler[];
  pendingMembers: CoTraveler[];
}

export interface CoTravelerInvitation {
  /** The e-mail address or phone number. */
  description: string;
  /** The name. */
  alias: string;
  type: string;
  room?: number;
  fullName?: string;
  email?: string;
  contactId?: string;
}

export interface CoTravelerInvitations {
  itineraryId: string | number;
  invitations: CoTravelerInvitation[];
  source?: 'SHARED_ITINERARY';
}

export interface CoTravelerAdded {
  /** Links to pass on, for invitations by phone contact. */
  sharedCodes?: { sharedCode: { description: string; url: string } }[];
}

export interface CoTravelerRemoved {
  /** `referee_id` is set when that co-traveler had confirmed. */
  sharedItinerary: { id: number; referee_id?: number | null };
}

export interface ItineraryJoined {
  data: { itineraryId: string; owner: boolean };
}
