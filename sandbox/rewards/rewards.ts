import type { Account } from '../account/account.ts';
import type { Core } from '../core/core.ts';
import type { Feature } from '../feature.ts';
import { credits } from './credits.routes.ts';
import { Credits } from './credits.ts';
import { invitations } from './invitations.routes.ts';
import { Invitations } from './invitations.ts';
import { loyalty } from './loyalty.routes.ts';

/** What members get for their bookings and for inviting others. */
export class Rewards implements Feature {
  readonly routes = [credits, invitations, loyalty];
  readonly credits: Credits;
  readonly invitations: Invitations;

  constructor({ outbox }: Core, { members }: Account) {
    this.credits = new Credits(members);
    this.invitations = new Invitations(members, outbox);
  }
}
