import { randomUUID } from 'node:crypto';
import type { Member } from '../../account/member.ts';
import { Outcomes } from '../../core/outcomes.ts';
import { refused } from '../../server/refusal.ts';
import type { Costs } from './costs.ts';
import { outcomes } from './outcomes.ts';
import type { Approval } from './payment.ts';

/** What is under way between an offer and its reservation. */
export class Bookings {
  readonly outcomes = new Outcomes(outcomes);
  /** Rates that are kept for members until they book or decline: the offers' tokens, by pre-reservation. */
  readonly held = new Map<string, { member: Member; token: string }>();
  /** New rates of which nobody was told: their change, by the token of the usual one. */
  readonly untold = new Map<string, number>();
  private readonly usedApprovals = new Set<string>();

  /** Gives the id of the pre-reservation. */
  hold(member: Member, token: string): string {
    const id = randomUUID();
    this.held.set(id, { member, token });
    return id;
  }

  heldBy(member: Member, id = ''): string | undefined {
    const held = this.held.get(id);
    return held?.member === member ? held.token : undefined;
  }

  release(member: Member, id = ''): void {
    if (this.heldBy(member, id)) this.held.delete(id);
  }

  /** Pay over time is approved for one amount and one try. */
  use({ token, cents, currency }: Approval, costs: Costs): void {
    const isFresh = !this.usedApprovals.has(token);
    this.usedApprovals.add(token);
    if (isFresh && currency === costs.currency && cents === Math.round(100 * costs.dueToday)) return;
    throw refused('INVALID_AFFIRM_TOKEN', 'Paying over time was not approved for this amount.');
  }
}
