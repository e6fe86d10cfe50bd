/*
 * Keeps the travelers of all members in one list, filled with sample families at the start, and
 * remembers who has submitted. A traveler belongs to the member whose account id equals its
 * employeeId, and lookups for a member go through that match. The class does not enforce the
 * closed list itself: callers run checkOpen before they add, remove or submit.
 */
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { Refusal } from '../server/refusal.ts';
import { holmFamily, moreauFamily, okaforFamily, quintFamily, saCouple } from './sample-travelers.ts';
import { newTraveler, type Traveler } from './traveler.ts';

/** Those who fly on the benefits of members. A member changes the own list until it is submitted. */
export class Travelers {
  /**
   * Adding and removing put a new array here, but the travelers in it are shared objects that
   * routes change directly.
   */
  all: readonly Traveler[];
  /**
   * The first traveler added gets 9001. The number only rises, so the id of a removed traveler is
   * not given out again.
   */
  private lastId = 9000;
  /**
   * Holds the Member objects themselves, so a copy of a member would count as not submitted.
   */
  private readonly submitted = new Set<Member>();
  private readonly members: Members;

  constructor(members: Members) {
    const { sample } = members;
    this.members = members;
    this.all = [
      ...moreauFamily(sample.ordinary.record.account.id),
      ...quintFamily(sample.partner.record.account.id),
      ...holmFamily(sample.inBasicGroup.record.account.id),
      ...okaforFamily(sample.onBusiness.record.account.id),
      ...saCouple(sample.retired.record.account, sample.retiredWithoutPass.record.account),
    ];
  }

  of({ record }: Member): Traveler[] {
    return this.all.filter(({ employeeId }) => employeeId === String(record.account.id));
  }

  /** As whom somebody with an account of their own flies, with the employee who has invited them. */
  invitationsOf(email: string): { owner: Member; traveler: Traveler }[] {
    // The address must match exactly, and pending or deleted invitations are left out.
    return this.members.all.flatMap((owner) =>
      this.of(owner)
        .filter(
          ({ invitedTravelerStatus, email_invitation }) =>
            invitedTravelerStatus === 'confirmed' && email_invitation === email,
        )
        .map((traveler) => ({ owner, traveler })),
    );
  }

  find(member: Member, id: string | number): Traveler {
    const traveler = this.of(member).find((candidate) => candidate.id === String(id));
    if (!traveler) throw new Refusal({ error: 'UNKNOWN_TRAVELER' }, 404);
    return traveler;
  }

  add({ record }: Member, known: Partial<Traveler>): void {
    this.all = [...this.all, newTraveler(++this.lastId, record.account.id, known)];
  }

  remove(traveler: Traveler): void {
    // Compares by identity, so it needs the object that find returned; a copy would remove
    // nothing.
    this.all = this.all.filter((other) => other !== traveler);
  }

  checkOpen(member: Member): void {
    if (!this.isOpen(member)) throw new Refusal({ error: 'ENROLLMENT_CLOSED' });
  }

  isOpen(member: Member): boolean {
    return !this.submitted.has(member);
  }

  submit(member: Member): void {
    this.submitted.add(member);
  }
}
