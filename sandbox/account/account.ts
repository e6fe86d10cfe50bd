/*
 * Puts the account part of the sandbox together: the routes and the state that they share.
 * Handlers reach this object as `world.account`, so a member created by one route is found by the
 * others. Apart from the outbox, which comes from the core, each store starts on its own and lives
 * as long as this object.
 */
import type { Core } from '../core/core.ts';
import type { Feature } from '../feature.ts';
import { accountValidation } from './account-validation.routes.ts';
import { Codes } from './codes.ts';
import { devices } from './devices.routes.ts';
import { Devices } from './devices.ts';
import { Employees } from './employees.ts';
import { helpDesk } from './help-desk.routes.ts';
import type { Member } from './member.ts';
import { Members } from './members.ts';
import { passwords } from './passwords.routes.ts';
import { PasswordLinks } from './passwords.ts';
import { registration } from './registration.routes.ts';
import { sessions } from './sessions.routes.ts';
import { Sessions } from './sessions.ts';
import { singleSignOn } from './single-sign-on.routes.ts';
import { socialAccounts } from './social-accounts.routes.ts';
import { SocialLinks } from './social-accounts.ts';
import { twoStepSecurity } from './two-step-security.routes.ts';
import { unlinkedEmails } from './unlinked-emails.routes.ts';

/** Every way in, and the members. */
export class Account implements Feature {
  /**
   * A new group of routes has to be listed here to become part of the feature.
   */
  readonly routes = [
    accountValidation,
    devices,
    helpDesk,
    passwords,
    registration,
    sessions,
    singleSignOn,
    socialAccounts,
    twoStepSecurity,
    unlinkedEmails,
  ];
  readonly members = new Members();
  readonly employees = new Employees();
  readonly sessions = new Sessions();
  /**
   * Codes for different purposes share this one store, so each purpose needs a key of its own.
   */
  readonly codes = new Codes();
  readonly passwordLinks = new PasswordLinks();
  readonly socialLinks = new SocialLinks();
  /** Who comes back from an airline's sign-in, by the token in the address. */
  readonly signOnTokens = new Map<string, Member>();
  readonly devices: Devices;

  /**
   * Devices send pushes through the core's outbox, so they can only be made once the core is at
   * hand.
   */
  constructor({ outbox }: Core) {
    this.devices = new Devices(outbox);
  }

  /** Codes and links that were sent are too old now. */
  expireCodes(): void {
    this.codes.expire();
    this.passwordLinks.expire();
  }

  /**
   * A session carries its member, so taking the member off the list would not by itself end a
   * login; sessions and social links are therefore cleared as well.
   */
  remove(member: Member): void {
    this.members.remove(member);
    this.sessions.endAll(member);
    this.socialLinks.disconnect(member);
  }
}
