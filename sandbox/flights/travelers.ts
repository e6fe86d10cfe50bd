import dayjs from 'dayjs';
import type { Member } from '../account/member.ts';
import { relationships, type Traveler } from '../profile/traveler.ts';
import { Refusal } from '../server/refusal.ts';
import type { World } from '../world.ts';
import type { Benefits } from './benefits.ts';

/** On whose benefits a member flies, and who may come along. */
export interface Party {
  employee: Member;
  travelers: Traveler[];
}

const fly = ({ travelerStatus }: Traveler) => travelerStatus === 'Active';

/** Refuses whoever may use none of these tools. */
export function checkTools({ record }: Member, ...tools: string[]): void {
  if (!tools.some((tool) => record.tools.includes(tool))) {
    throw new Refusal({ error: 'You have no access to this tool.' });
  }
}

/** Invited members, and nobody else, say under which invitation they fly. */
export function partyOf({ profile }: World, member: Member, invitedTravelerId?: string): Party {
  if (!member.record.tools.includes('ticketing_invited') && invitedTravelerId === undefined) {
    return { employee: member, travelers: profile.travelers.of(member).filter(fly) };
  }
  const [invitation] = profile.travelers.invitationsOf(member.record.member.email);
  if (!invitation || invitedTravelerId !== String(member.record.member.member_id)) {
    throw new Refusal({ error: 'We could not find who has invited you.' });
  }
  const { owner, traveler } = invitation;
  const alongWith = traveler.bookableEligibleTravelers
    .filter(({ status }) => status === 'ENABLED')
    .map(({ eligibleTravelerId }) => String(eligibleTravelerId));
  return {
    employee: owner,
    travelers: profile.travelers
      .of(owner)
      .filter((other) => fly(other) && (other === traveler || alongWith.includes(other.id))),
  };
}

/** Of the flights' own list, in which 1 is the employee. */
export const relationOf = (relationshipId: string) => Number(relationshipId) + 1;

/** "SP" for a spouse */
export const shortRelation = (description: string) => description.slice(0, 2).toUpperCase();

/** As listings offer them for other passengers. */
export const relations = [
  { id: 1, description: 'Employee' },
  ...relationships.map(({ id, description }) => ({
    id: relationOf(id),
    description: `${description} (${shortRelation(description)})`,
  })),
];

/** Whoever may not may still look at flights. */
export const mayBook = ({ record: { account } }: Member) =>
  account.travelStatus === 'Active' && !account.restricted;

/** As the search for tickets lists whoever may fly. */
const passenger = (
  {
    firstName,
    middleName,
    lastName,
    birthDate,
  }: Pick<Traveler, 'firstName' | 'middleName' | 'lastName' | 'birthDate'>,
  { retireePass }: Benefits,
) => ({
  firstName,
  middleName,
  lastName,
  nameSuffix: '',
  birthDate,
  // Not everybody has told it.
  is_child: birthDate !== '' && dayjs().diff(birthDate, 'year') < 12,
  retireeProgram: !!retireePass,
  deactivatePass: false,
  selected: false,
  usingRetireeProgram: false,
});

export const employeeAnswer = ({ record: { account } }: Member, benefits: Benefits) => ({
  ...passenger(account, benefits),
  passengerId: String(account.id),
  passengerType: 'EM',
  relationshipId: 1,
  relationshipDescription: 'Employee',
  statusCode: account.employmentType,
  carrierCode: account.airlineCode,
  deactivatePass: benefits.retireePass === 'deactivated',
});

export const travelerAnswer = (traveler: Traveler, benefits: Benefits) => ({
  ...passenger(traveler, benefits),
  passengerId: traveler.id,
  passengerType: shortRelation(traveler.relationshipDescription),
  relationshipId: relationOf(traveler.relationshipId),
  relationshipDescription: traveler.relationshipDescription,
  statusCode: 'A',
});
