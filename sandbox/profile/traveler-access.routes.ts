/*
 * Takes a traveler from invitation to an account of their own and back. Inviting sets
 * invitedTravelerStatus to pending and sends a mail, add_member turns pending into confirmed and
 * grants the flight tool, and remove_access sets deleted and takes the tool away. The
 * email_invitation of the traveler ties the steps together: it holds the invited address first and
 * the employeeNumber of the account after confirmation.
 */
import { nameOf, type Member } from '../account/member.ts';
import { FRIENDS } from '../core/airlines.ts';
import type { Routes } from '../feature.ts';
import { invitationLink } from '../rewards/invitations.ts';
import { open } from '../server/authorization.ts';
import { email, fields, filled, id, listOf, number } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { World } from '../world.ts';

const FLIGHTS = 'ticketing_invited';

/** Travelers get an account of their own, with which they book flights on the benefits of the member. */
export const travelerAccess: Routes = (api) => {
  // Looks only among the accounts of the FRIENDS airline, and gives undefined when none has this
  // address.
  const friend = ({ core, account }: World, address: string): Member | undefined =>
    account.members.find(core.airlines.find(FRIENDS.code), address);

  api.post('/api/v1/rms_travelers', ({ body, session: { member }, world }) => {
    const form = fields(body, { eligibleId: id, employeeId: id, email });
    const traveler = world.profile.travelers.find(member, form.eligibleId);
    // All checks come before the first change, so a refused invitation leaves the traveler as it
    // was and sends no mail.
    if (world.account.members.withEmail(form.email)) {
      throw new Refusal({ translation_key: 'rms_travelers.add_invited_traveler.email_used' });
    }
    if (traveler.travelerStatus !== 'Active' || !traveler.eligibleForTravelerProgram) {
      throw new Refusal({ error: 'NOT_ELIGIBLE' });
    }
    // Inviting again starts over: the status goes back to pending and the new address replaces the
    // old one.
    traveler.invitedTravelerStatus = 'pending';
    traveler.email_invitation = form.email;
    const alias = `${traveler.firstName} ${traveler.lastName}`;
    const u_code = world.rewards.invitations.add(member, alias, form.email);
    world.core.outbox.send({
      kind: 'mail',
      to: form.email,
      subject: `${nameOf(member)} invites you to ORVO Travel`,
      text: 'Create your account to fly on my benefits.',
      link: invitationLink(member, { u_code, traveler_code: traveler.id }),
    });
    return {};
  });

  api.post('/api/v1/rms_travelers/link_eligibles', ({ body, session: { member }, world }) => {
    const { travelers } = world.profile;
    const form = fields(body, { bookerId: number, eligibleTravelers: listOf(number), employeeId: number });
    // Every id is looked up among the member's own travelers before anything is assigned, so one
    // unknown id refuses the whole request with 404. The new list replaces the old one, and an
    // empty list takes all permissions away.
    const others = form.eligibleTravelers.map((other) => travelers.find(member, other));
    travelers.find(member, form.bookerId).bookableEligibleTravelers = others.map((other) => ({
      eligibleTravelerId: Number(other.id),
      status: 'ENABLED',
    }));
    return {};
  });

  api.patch(
    '/api/v1/rms_travelers/remove_access/:travelerId/:employeeId',
    ({ params, session: { member }, world }) => {
      const traveler = world.profile.travelers.find(member, (params as { travelerId: string }).travelerId);
      traveler.invitedTravelerStatus = 'deleted';
      // An invitation that was never taken up may have no account behind it; then only the status
      // changes.
      const record = friend(world, traveler.email_invitation)?.record;
      if (record) record.tools = record.tools.filter((tool) => tool !== FLIGHTS);
      return {};
    },
  );

  // Right after the registration, so without a session yet.
  api.patch('/api/v1/rms_travelers/add_member/:travelerCode', open, ({ body, params, world }) => {
    const { travelerCode } = params as { travelerCode: string };
    const { employeeNumber, password } = fields(body, { employeeNumber: filled, password: filled });
    // Without a session there is no member to start from, so the search runs over the travelers of
    // all members. Only a pending one matches, so a code stops working once it is confirmed or
    // deleted.
    const traveler = world.profile.travelers.all.find(
      ({ id, invitedTravelerStatus }) => id === travelerCode && invitedTravelerStatus === 'pending',
    );
    const member = friend(world, employeeNumber);
    // Without an account the left side is undefined, which never equals a filled password. A wrong
    // code, an unknown account and a wrong password thus get the same answer, and below this check
    // the member exists.
    if (!traveler || member?.password !== password) {
      throw new Refusal({
        error_code: 'InvalidTraveler',
        error_description: 'This invitation is not valid.',
      });
    }
    traveler.invitedTravelerStatus = 'confirmed';
    traveler.email_invitation = employeeNumber;
    // The set keeps the tool from being listed twice when the account has it already.
    member.record.tools = [...new Set([...member.record.tools, FLIGHTS])];
    return {};
  });

  api.post('/api/v1/rms_travelers/member_information', ({ body, session: { member }, world }) => {
    const { employeeNumber } = fields(body, { employeeNumber: filled });
    // Somebody invited by two members gets two entries, each with the airline of the member who
    // invited. The invitedTravelerId is that of the person asking and is the same in each.
    const available_airlines = world.profile.travelers
      .invitationsOf(employeeNumber)
      .map(({ owner, traveler }) => ({
        invitedTravelerId: member.record.member.member_id,
        eligibleId: Number(traveler.id),
        airline_code: owner.record.member.airline_code,
      }));
    return { data: { available_airlines } };
  });
};
