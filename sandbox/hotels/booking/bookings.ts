import { randomUUID } from 'node:crypto';
import type { Member } from '../../account/member.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Costs } from './costs.ts';
import { Outcomes } from './outcomes.ts';
import type { Approval } from './payment.ts';

/** What is under way between an offer and its reservation. */
export class Bookings {
  readonly outcomes = new Outcomes();
  /** New rates that are kept for members: the tokens of their offers by the ids of their pre-reservations. */
  readonly held = new Map<string, { member: Member; token: string }>();
  private readonly usedApprovals = new Set<string>();

  hold(member: Member, token: string): string {
    const id = randomUUID();
    this.held.set(id, { member, token });
    return id;
  }

  holds(member: Member, token: string, id = ''): boolean {
    const held = this.held.get(id);
    return held?.member === member && held.token === token;
  }

  /** Pay over time is approved for one amount and one try. */
  use({ token, cents, currency }: Approval, costs: Costs): void {
    const isFresh = !this.usedApprovals.has(token);
    this.usedApprovals.add(token);
    if (isFresh && currency === costs.currency && cents === Math.round(100 * costs.dueToday)) return;
    throw new Refusal({
      error_code: 'INVALID_AFFIRM_TOKEN',
      error_description: 'Paying over time was not approved for this amount.',
    });
  }
}
