import { randomUUID } from 'node:crypto';
import type { Member } from '../account/member.ts';
import { Refusal } from '../server/refusal.ts';

/** One token holds the typing of one search together. It ends when the details of the chosen place are asked for. */
export class PlaceSessions {
  private readonly members = new Map<string, Member>();

  /** The token to go on with: a new one where none was sent. */
  continue(member: Member, token: string): string {
    if (token) this.check(member, token);
    const current = token || randomUUID();
    this.members.set(current, member);
    return current;
  }

  end(member: Member, token: string): void {
    if (token) this.check(member, token);
    this.members.delete(token);
  }

  private check(member: Member, token: string): void {
    if (this.members.get(token) === member) return;
    throw new Refusal({ error_code: 'InvalidToken', error_description: 'This search has ended.' }, 400);
  }
}
