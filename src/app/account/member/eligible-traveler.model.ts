import { Account } from '@app/core/store/auth/session.model';
import { ProfileFieldConfig } from './profile.model';
import { InvitedTravelerStatus, TravelerStatus } from './traveler-status.model';

export type PassportDetails = Pick<Account, Extract<keyof Account, `passport${string}`>>;

/** Somebody whom the member has registered to travel on the member's benefits. */
export interface EligibleTraveler extends PassportDetails {
  id?: string;
  employeeId?: string | number;
  eligibleNumber?: string;
  firstName: string;
  middleName?: string;
  lastName: string;
  relationshipId?: string;
  relationshipDescription?: string;
  /** In the member's language. */
  student?: string;
  /** YYYY-MM-DD. */
  birthDate?: string;
  gender?: string;
  knownTravelerNumber?: string;
  fqtvNumber?: string;
  isBasicGroup?: boolean;
  travelerStatus?: TravelerStatus;
  invitedTravelerStatus?: InvitedTravelerStatus;
  email_invitation?: string;
  /** May be given access to flights. */
  eligibleForTravelerProgram?: boolean;
  /** For whom this traveler may book. */
  bookableEligibleTravelers?: { eligibleTravelerId: string | number; status: string }[];
}

export interface Relationship {
  id: string;
  description: string;
}

interface TravelerForm {
  config: ProfileFieldConfig;
  relationships: Relationship[];
}

export interface EligibleTravelersResponse extends TravelerForm {
  travelers: EligibleTraveler[];
  is_in_open_enrollment: boolean;
}

export interface EligibleTravelerResponse extends TravelerForm {
  traveler: EligibleTraveler;
}

/** Invites a traveler to an account of their own. */
export interface GiveAccessRequest {
  eligibleId: string | number;
  employeeId: string | number;
  email: string;
}

/** Says for whom a traveler may book. */
export interface LinkEligiblesRequest {
  bookerId: number;
  eligibleTravelers: number[];
  employeeId: number;
}
