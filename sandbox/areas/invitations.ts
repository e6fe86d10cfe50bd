import { open } from '../server/authorization.ts';
import { digits, fields, oneOf, optional, text } from '../server/fields.ts';
import { REWARD, type Invitation } from '../world/invitations.ts';
import type { Area } from './area.ts';

const lists = ['rewarded', 'confirmed', 'pending'] as const;
type List = (typeof lists)[number];

/** Problems with an invitation are not told apart in the lists. */
const listOf = ({ status }: Invitation): List =>
  status === 'invalid' ? 'pending' : status === 'suspicious' ? 'confirmed' : status;

export const invitations: Area = (api, world) => {
  api.get('/api/v1/rms_invites/validate_invite_code', open, (request) => {
    const { inviteCode } = fields(request.query, { inviteCode: optional(text) });
    const inviter = world.members.find((member) => member.inviteCode === inviteCode);
    const disabled_invite = inviter?.record.account.iafDisabled === 1;
    return { enable_invite: Boolean(inviter) && !disabled_invite, disabled_invite };
  });

  api.get('/api/v1/rms_invites/validate_expiration_invite', open, (request) => {
    const { uniqueCode } = fields(request.query, { uniqueCode: text });
    return { link_enabled: world.invitation(uniqueCode)?.expired === false };
  });

  api.get('/api/v1/rms_invites/get_invited_by_unique', open, (request) => {
    const { inviteCode } = fields(request.query, { inviteCode: text });
    const invitation = world.invitation(inviteCode);
    return invitation ? { user: { description: invitation.email } } : {};
  });

  api.get('/api/v1/rms_invites/invite_code', (request) => ({ code: request.session.member.inviteCode }));

  const sentBy = (inviteCode: string) =>
    world.invitations.filter((invitation) => invitation.inviteCode === inviteCode);

  // `offset` is the number of the page, from 1.
  api.get('/api/v1/rms_invites/all_invites', (request) => {
    const { offset, limit, status } = fields(request.query, {
      offset: digits,
      limit: digits,
      status: oneOf(...lists),
    });
    const page = sentBy(request.session.member.inviteCode)
      .filter((invitation) => listOf(invitation) === status)
      .slice((Number(offset) - 1) * Number(limit), Number(offset) * Number(limit))
      .map(({ alias, email, status, amount }) => ({ alias, description: email, email, status, amount }));
    return { invites: { rewarded: [], confirmed: [], pending: [], [status]: page } };
  });

  api.get('/api/v1/rms_invites/stats', (request) => {
    const sent = sentBy(request.session.member.inviteCode);
    const count = (list: List) => sent.filter((invitation) => listOf(invitation) === list).length;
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
