/*
 * Describes the people who may travel on a member's benefits and makes the samples of them for two
 * families. Both go through `newTraveler`, which lays the known fields over a full set of
 * defaults, so a sample names only what it needs to set. The description of the relationship is
 * looked up in `relationships` when the traveler is made.
 */
import { emptyPassport, type Passport } from './passport.ts';

/** Somebody who may travel on a member's benefits. */
export interface Traveler extends Passport {
  /** Links that invite the traveler to an account carry it as `traveler_code`. */
  id: string;
  /** Id of the member's account. */
  employeeId: string;
  /**
   * Made from the id: traveler 8001 gets "E8001".
   */
  eligibleNumber: string;
  firstName: string;
  middleName: string;
  lastName: string;
  relationshipId: string;
  /**
   * Stored beside the id and not worked out on reading, so whoever changes `relationshipId` must
   * change this too.
   */
  relationshipDescription: string;
  /**
   * 'Not Applicable' by default, 'Full-Time' for some of the samples.
   */
  student: string;
  /**
   * "YYYY-MM-DD" in the samples, "" as long as it is not known.
   */
  birthDate: string;
  gender: string;
  knownTravelerNumber: string;
  fqtvNumber: string;
  isBasicGroup: boolean;
  /**
   * A new traveler starts at 'Pending Approval' unless told otherwise.
   */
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

/**
 * An unknown id gives "", and so does the empty one of a traveler without a relationship.
 */
export const relationshipName = (id: string) =>
  relationships.find((relationship) => relationship.id === id)?.description ?? '';

/**
 * `known` comes last and wins over the defaults, even where it holds an explicit undefined. With
 * relationship '4' the description becomes 'Companion'. Both ids are turned into strings here,
 * while `eligibleTravelerId` is a number.
 */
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

/** One of every state. */
export const moreauFamily = (employeeId: number): Traveler[] => [
  newTraveler(8001, employeeId, {
    firstName: 'Lena',
    lastName: 'Moreau',
    relationshipId: '4',
    birthDate: '1992-06-11',
    gender: 'F',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'confirmed',
    email_invitation: 'lena@friends.example',
    bookableEligibleTravelers: [{ eligibleTravelerId: 8003, status: 'ENABLED' }],
  }),
  newTraveler(8002, employeeId, {
    firstName: 'Mia',
    lastName: 'Moreau',
    relationshipId: '2',
    student: 'Full-Time',
    birthDate: '2006-04-30',
    gender: 'F',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'pending',
    email_invitation: 'mia.moreau@friends.example',
  }),
  newTraveler(8003, employeeId, {
    firstName: 'Theo',
    lastName: 'Moreau',
    relationshipId: '2',
    student: 'Full-Time',
    birthDate: '2016-09-02',
    gender: 'M',
    travelerStatus: 'Active',
  }),
  newTraveler(8004, employeeId, {
    firstName: 'Sofia',
    lastName: 'Moreau',
    relationshipId: '3',
    birthDate: '1961-01-19',
    gender: 'F',
  }),
];

/**
 * The ids start at 8011, clear of the other family's 8001 to 8004.
 */
export const quintFamily = (employeeId: number): Traveler[] => [
  newTraveler(8011, employeeId, {
    firstName: 'Jonas',
    lastName: 'Quint',
    relationshipId: '1',
    birthDate: '1984-12-05',
    gender: 'M',
    travelerStatus: 'Active',
  }),
  newTraveler(8012, employeeId, {
    firstName: 'Ida',
    lastName: 'Quint',
    relationshipId: '3',
    birthDate: '1955-07-23',
    gender: 'F',
    travelerStatus: 'Inactive',
  }),
];
