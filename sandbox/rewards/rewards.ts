import type { Account } from '../account/account.ts';
import type { Core } from '../core/core.ts';
import type { Feature } from '../feature.ts';
import { gamification } from './campaigns.routes.ts';
import { Challenges } from './challenges.ts';
import { credits } from './credits.routes.ts';
import { Credits } from './credits.ts';
import { giftCards } from './gift-cards.routes.ts';
import { invitations } from './invitations.routes.ts';
import { Invitations } from './invitations.ts';
import { loyalty } from './loyalty.routes.ts';

/** What members get for their bookings and for inviting others. */
export class Rewards implements Feature {
  readonly routes = [credits, gamification, giftCards, invitations, loyalty];
  readonly challenges: Challenges;
  readonly credits: Credits;
  readonly invitations: Invitations;

  constructor({ outbox }: Core, { members }: Account) {
    this.challenges = new Challenges(members.sample.newAtBelwick, members.sample.nearGoal);
    this.credits = new Credits(members);
    this.invitations = new Invitations(members, outbox);
  }
}
