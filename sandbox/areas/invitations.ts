import { open } from '../server/authorization.ts';
import { fields, filled, optional, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { FRIENDS } from '../world/airlines.ts';
import { inviteCodes, personalInvitations, travelerCodes } from '../world/invitations.ts';
import type { Area } from './area.ts';

export const invitations: Area = (api, world) => {
  api.get('/api/v1/rms_invites/validate_invite_code', open, (request) => {
    const { inviteCode } = fields(request.query, { inviteCode: optional(text) });
    const state = inviteCodes.get(inviteCode ?? '');
    return { enable_invite: state === 'open', disabled_invite: state === 'switched off' };
  });

  api.get('/api/v1/rms_invites/validate_expiration_invite', open, (request) => {
    const { uniqueCode } = fields(request.query, { uniqueCode: text });
    return { link_enabled: personalInvitations.get(uniqueCode)?.open ?? false };
  });

  api.get('/api/v1/rms_invites/get_invited_by_unique', open, (request) => {
    const { inviteCode } = fields(request.query, { inviteCode: text });
    const invitation = personalInvitations.get(inviteCode);
    return invitation ? { user: { description: invitation.email } } : {};
  });

  // A traveler of a member has registered: from now on the flights of that member's airline are open.
  api.patch('/api/v1/rms_travelers/add_member/:travelerCode', open, (request) => {
    const { travelerCode } = request.params as { travelerCode: string };
    const { employeeNumber, password } = fields(request.body, { employeeNumber: filled, password: filled });
    const member = world.member(world.airline(FRIENDS.code), employeeNumber);
    if (!travelerCodes.includes(travelerCode) || member?.password !== password) {
      throw new Refusal({
        error_code: 'InvalidTraveler',
        error_description: 'This invitation is not valid.',
      });
    }
    if (!member.record.tools.includes('ticketing_invited')) member.record.tools.push('ticketing_invited');
    return {};
  });

  api.post('/api/v1/rms_travelers/member_information', (request) => {
    fields(request.body, { employeeNumber: filled });
    return { data: { available_airlines: [{ invitedTravelerId: 71, eligibleId: 81, airline_code: 'NV' }] } };
  });
};
