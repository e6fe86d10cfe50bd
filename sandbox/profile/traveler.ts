import { emptyPassport, type Passport } from '../account/passport.ts';

/** Somebody who may travel on a member's benefits. */
export interface Traveler extends Passport {
  /** Links that invite the traveler to an account carry it as `traveler_code`. */
  id: string;
  /** Id of the member's account. */
  employeeId: string;
  eligibleNumber: string;
  firstName: string;
  middleName: string;
  lastName: string;
  relationshipId: string;
  relationshipDescription: string;
  student: string;
  birthDate: string;
  gender: string;
  knownTravelerNumber: string;
  fqtvNumber: string;
  isBasicGroup: boolean;
  travelerStatus: 'Active' | 'Inactive' | 'Pending Approval' | 'Pending Removal';
  /** Of the traveler's own account; "" when never invited. */
  invitedTravelerStatus: '' | 'pending' | 'confirmed' | 'deleted';
  email_invitation: string;
  /** May get an account. */
  eligibleForTravelerProgram: boolean;
  /** For whom the traveler may book as well. */
  bookableEligibleTravelers: { eligibleTravelerId: number; status: 'ENABLED' | 'DISABLED' }[];
}

/** With how many travelers of each kind a member may have. */
export const relationships = [
  { id: '1', description: 'Spouse', limit: 1 },
  { id: '2', description: 'Child', limit: 6 },
  { id: '3', description: 'Parent', limit: 2 },
  { id: '4', description: 'Companion', limit: 1 },
];

export const relationshipName = (id: string) =>
  relationships.find((relationship) => relationship.id === id)?.description ?? '';

export const newTraveler = (id: number, employeeId: number, known: Partial<Traveler>): Traveler => ({
  ...emptyPassport(),
  id: String(id),
  employeeId: String(employeeId),
  eligibleNumber: `E${id}`,
  firstName: '',
  middleName: '',
  lastName: '',
  relationshipId: '',
  relationshipDescription: relationshipName(known.relationshipId ?? ''),
  student: 'Not Applicable',
  birthDate: '',
  gender: '',
  knownTravelerNumber: '',
  fqtvNumber: '',
  isBasicGroup: false,
  travelerStatus: 'Pending Approval',
  invitedTravelerStatus: '',
  email_invitation: '',
  eligibleForTravelerProgram: true,
  bookableEligibleTravelers: [],
  ...known,
});
