import type { Member } from '../account/member.ts';
import type { Traveler } from '../profile/traveler.ts';
import { fields, filled, id, optional, text } from '../server/fields.ts';
import type { Benefits } from './benefits.ts';
import { relationOf, relations, shortRelation } from './travelers.ts';

/** Somebody who flies. */
export interface Passenger {
  /** Of an account or an eligible traveler. Whoever else comes along has none but the name. */
  id: string;
  firstName: string;
  middleName: string;
  lastName: string;
  /** Empty where nobody has told it yet, as the next three. */
  birthDate: string;
  gender: string;
  email: string;
  nationality: string;
  /** "EM" is the employee, "BP" a buddy. */
  type: string;
  /** 1 is the employee. */
  relationshipId: number;
  relationship: string;
  /** Somebody may only be named on a listing. */
  isFlying: boolean;
}

export const passengerOf = ({ record: { account } }: Member): Passenger => ({
  id: String(account.id),
  firstName: account.firstName,
  middleName: account.middleName,
  lastName: account.lastName,
  birthDate: account.birthDate,
  gender: account.gender,
  email: account.personalEmail,
  nationality: account.country,
  type: 'EM',
  relationshipId: 1,
  relationship: 'Employee',
  isFlying: true,
});

export const eligiblePassenger = (traveler: Traveler): Passenger => ({
  id: traveler.id,
  firstName: traveler.firstName,
  middleName: traveler.middleName,
  lastName: traveler.lastName,
  birthDate: traveler.birthDate,
  gender: traveler.gender,
  email: traveler.email_invitation,
  nationality: '',
  type: shortRelation(traveler.relationshipDescription),
  relationshipId: relationOf(traveler.relationshipId),
  relationship: traveler.relationshipDescription,
  isFlying: true,
});

/** A buddy, or anybody on a listing, as the search names them. */
export function otherPassenger(given: Record<string, unknown>, { sections }: Benefits): Passenger {
  const { first_name, middle_name, last_name, relationshipId, nationality } = fields(given, {
    first_name: filled,
    middle_name: optional(text),
    last_name: filled,
    relationshipId: optional(id),
    nationality: optional(text),
  });
  const section = sections.find((section) => section.relationshipId === Number(relationshipId));
  const relation = relations.find((relation) => relation.id === Number(relationshipId));
  return {
    id: `${first_name} ${last_name}`,
    firstName: first_name,
    middleName: middle_name ?? '',
    lastName: last_name,
    birthDate: '',
    gender: '',
    email: '',
    nationality: nationality ?? '',
    type: section?.passengerType ?? 'BP',
    relationshipId: Number(relationshipId),
    relationship: section?.description ?? relation?.description ?? '',
    isFlying: true,
  };
}

export const flyingAmong = (passengers: readonly Passenger[]) =>
  passengers.filter(({ isFlying }) => isFlying);
