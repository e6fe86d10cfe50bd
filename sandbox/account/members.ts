/*
 * Keeps the list of members and finds them by login name, address or id. It begins with the
 * samples; registered members are appended, and lookups return the member object itself, so
 * changes to it are seen everywhere.
 */
import type { Airline } from '../core/airlines.ts';
import { newMember, type Member, type Person } from './member.ts';
import { sampleMembers } from './sample-members.ts';

export class Members {
  /** Those of the start, by what is special about them. */
  readonly sample = sampleMembers();
  all: readonly Member[] = Object.values(this.sample);
  /**
   * Only ever counts up, so a removed member's number, and the ids made from it, are not given out
   * again.
   */
  private lastNumber = this.all.length;

  /** By employee number or e-mail address. */
  find(airline: Airline | undefined, username: string): Member | undefined {
    const wanted = username.trim().toLowerCase();
    // Spaces around the name and its case do not matter, and a blank name finds nobody.
    return this.all.find(
      ({ record: { member, account } }) =>
        wanted !== '' &&
        member.organization_id === airline?.id &&
        [member.employee_number, member.email, account.personalEmail].some(
          (name) => name.toLowerCase() === wanted,
        ),
    );
  }

  withEmail(address: string): Member | undefined {
    const wanted = address.trim().toLowerCase();
    return this.all.find(({ record }) =>
      [record.member.email, record.account.personalEmail].some((email) => email.toLowerCase() === wanted),
    );
  }

  withId(id: string): Member | undefined {
    return this.all.find(({ record }) => record.member.id === Number(id));
  }

  add(person: Person): Member {
    const member = newMember(++this.lastNumber, person);
    // Makes a new array instead of changing the old one, so a list taken earlier stays as it was.
    this.all = [...this.all, member];
    return member;
  }

  remove(member: Member): void {
    this.all = this.all.filter((other) => other !== member);
  }
}
