import type { Member } from '../../account/member.ts';
import type { SampleName } from '../../account/sample-members.ts';
import type { World } from '../../world.ts';
import type { Reason } from '../form-settings.ts';

/** For these a company pays. */
export const offeredReasons = ['PSCB', 'MOVE', 'DISP'] as const satisfies Reason[];

/** What administrators meet with some of them. All others travel alone, on the usual terms. */
export const employeesToSend: [SampleName, string][] = [
  ['onBusiness', 'with family'],
  ['notEnrolled', 'the fare is locked, and the inner order asked for'],
  ['noEmail', 'not validated, without an e-mail address'],
  ['unnamed', 'not validated, known by the e-mail address alone'],
];

/** Some administrators send nobody but themselves. */
export const isFixed = ({ account }: World, administrator: Member) =>
  administrator === account.members.sample.administersSelf;

/** Whom an administrator may send. */
export function staffOf(world: World, administrator: Member): readonly Member[] {
  if (isFixed(world, administrator)) return [administrator];
  const { airlineCode } = administrator.record.account;
  return world.account.members.all.filter(({ record }) => record.account.airlineCode === airlineCode);
}
