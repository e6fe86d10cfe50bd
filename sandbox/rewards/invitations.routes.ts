/*
 * Serves the invitations by which members bring in friends: checks of the links, the member's own
 * code, the reward amounts, the lists and their totals. The checks are open, since whoever follows
 * a link has no account yet; the lists and totals belong to the member of the session. `listOf`
 * sorts the five statuses into three lists for both pages and totals, which keeps them in
 * agreement.
 */
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { digits, fields, oneOf, optional, text } from '../server/fields.ts';
import { inviteCode, REWARD, WELCOME, type Invitation } from './invitations.ts';

/**
 * The type and the check of the query both derive from this array.
 */
const lists = ['rewarded', 'confirmed', 'pending'] as const;
type List = (typeof lists)[number];

/** Problems with an invitation are not told apart in the lists. */
const listOf = ({ status }: Invitation): List =>
  status === 'invalid' ? 'pending' : status === 'suspicious' ? 'confirmed' : status;

export const invitations: Routes = (api) => {
  api.get('/api/v1/rms_invites/validate_invite_code', open, ({ query, world: { account } }) => {
    const form = fields(query, { inviteCode: optional(text) });
    // A missing or empty code matches nobody, as each code starts with ORVO. Both answers are then
    // false, unlike for a member whose invitations are disabled.
    const inviter = account.members.all.find((member) => inviteCode(member) === form.inviteCode);
    const disabled_invite = inviter?.record.account.iafDisabled === 1;
    return { enable_invite: Boolean(inviter) && !disabled_invite, disabled_invite };
  });

  api.get('/api/v1/rms_invites/validate_expiration_invite', open, ({ query, world: { rewards } }) => {
    const { uniqueCode } = fields(query, { uniqueCode: text });
    // Comparing with false makes an unknown code, which gives undefined, count as not enabled.
    return { link_enabled: rewards.invitations.find(uniqueCode)?.expired === false };
  });

  api.get('/api/v1/rms_invites/get_invited_by_unique', open, ({ query, world: { rewards } }) => {
    const { inviteCode } = fields(query, { inviteCode: text });
    const invitation = rewards.invitations.find(inviteCode);
    return invitation ? { user: { description: invitation.email } } : {};
  });

  api.get('/api/v1/rms_invites/invite_code', ({ session: { member } }) => ({ code: inviteCode(member) }));

  api.get('/api/v1/members/promotions/invite_rules.json', () => ({
    referee_amount: WELCOME,
    referrer_amount: REWARD,
  }));

  // `offset` is the number of the page, from 1.
  api.get('/api/v1/rms_invites/all_invites', ({ query, session: { member }, world }) => {
    const { offset, limit, status } = fields(query, {
      offset: digits,
      limit: digits,
      status: oneOf(...lists),
    });
    // Filtering comes before slicing, so pages count within one list: page 2 with a limit of 50
    // takes entries 50 to 99.
    const page = world.rewards.invitations
      .sentBy(member)
      .filter((invitation) => listOf(invitation) === status)
      .slice((Number(offset) - 1) * Number(limit), Number(offset) * Number(limit))
      .map(({ alias, email, status, amount }) => ({ alias, description: email, email, status, amount }));
    // The computed key comes last and replaces one of the empty lists.
    return { invites: { rewarded: [], confirmed: [], pending: [], [status]: page } };
  });

  api.get('/api/v1/rms_invites/stats', ({ session: { member }, world }) => {
    const sent = world.rewards.invitations.sentBy(member);
    const count = (list: List) => sent.filter((invitation) => listOf(invitation) === list).length;
    // A reward without an amount adds 0: in the sample data 53 are rewarded, but 52 have 25
    // dollars, which makes 1300.
    return {
      stats: {
        total_invited_users: sent.length,
        total_invites_with_bookings: count('rewarded'),
        total_registered_invites: count('confirmed'),
        total_pending_invites: count('pending'),
        total_rewards_earned: sent.reduce((sum, { amount = 0 }) => sum + amount, 0),
        total_potential_rewards: REWARD * (count('confirmed') + count('pending')),
      },
    };
  });
};
