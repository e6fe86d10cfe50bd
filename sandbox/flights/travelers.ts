import dayjs from 'dayjs';
import type { Member } from '../account/member.ts';
import type { Traveler } from '../profile/traveler.ts';
import { Refusal } from '../server/refusal.ts';
import type { World } from '../world.ts';
import type { Benefits } from './benefits.ts';

/** On whose benefits a member flies, and who may come along. */
export interface Party {
  employee: Member;
  travelers: Traveler[];
}

const fly = ({ travelerStatus }: Traveler) => travelerStatus === 'Active';

/** Invited members say under which invitation they fly. */
export function partyOf({ profile }: World, member: Member, invitedTravelerId?: string): Party {
  if (!member.record.tools.includes('ticketing_invited')) {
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

export const employeeAnswer = ({ record: { account } }: Member, { retireePass }: Benefits) => ({
  passengerId: String(account.id),
  passengerType: 'EM',
  firstName: account.firstName,
  middleName: account.middleName,
  lastName: account.lastName,
  nameSuffix: '',
  birthDate: account.birthDate,
  relationshipId: 1,
  relationshipDescription: 'Employee',
  statusCode: account.employmentType,
  carrierCode: account.airlineCode,
  retireeProgram: !!retireePass,
  deactivatePass: retireePass === 'deactivated',
  is_child: false,
  selected: false,
  usingRetireeProgram: false,
});

export const travelerAnswer = (traveler: Traveler, { retireePass }: Benefits) => ({
  passengerId: traveler.id,
  passengerType: shortRelation(traveler.relationshipDescription),
  firstName: traveler.firstName,
  middleName: traveler.middleName,
  lastName: traveler.lastName,
  nameSuffix: '',
  birthDate: traveler.birthDate,
  relationshipId: relationOf(traveler.relationshipId),
  relationshipDescription: traveler.relationshipDescription,
  statusCode: 'A',
  retireeProgram: !!retireePass,
  deactivatePass: false,
  is_child: dayjs().diff(traveler.birthDate, 'year') < 12,
  selected: false,
  usingRetireeProgram: false,
});
