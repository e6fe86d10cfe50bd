/*
 * Takes a traveler from invited to confirmed and back, by way of `invitedTravelerStatus`. The
 * invitation sets it to pending and mails a link; after registering, the guest's account is tied
 * to the traveler and receives the flights tool, and removing access takes the tool away again.
 * `email_invitation` links the two sides throughout: first it holds the invited address, then the
 * employee number of the guest.
 */
import { open } from '../server/authorization.ts';
import { email, fields, filled, id, listOf, number } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { FRIENDS } from '../world/airlines.ts';
import { invitationLink } from '../world/invitations.ts';
import { nameOf } from '../world/members.ts';
import type { Area } from './area.ts';
import { travelerOf } from './travelers.ts';

const FLIGHTS = 'ticketing_invited';

/** Travelers get an account of their own, with which they book flights on the benefits of the member. */
export const travelerAccess: Area = (api, world) => {
  // Passes an address where `world.member` expects an employee number, so it finds only guests
  // whose number under this airline is their address.
  const friend = (address: string) => world.member(world.airline(FRIENDS.code), address);

  api.post('/api/v1/rms_travelers', ({ body, session: { member } }) => {
    const form = fields(body, { eligibleId: id, employeeId: id, email });
    const traveler = travelerOf(member, form.eligibleId);
    if (world.memberWithEmail(form.email)) {
      throw new Refusal({ translation_key: 'rms_travelers.add_invited_traveler.email_used' });
    }
    if (traveler.travelerStatus !== 'Active' || !traveler.eligibleForTravelerProgram) {
      throw new Refusal({ error: 'NOT_ELIGIBLE' });
    }
    // Pending is the state that `add_member` looks for, so a new invitation also reopens a
    // traveler whose access was removed.
    traveler.invitedTravelerStatus = 'pending';
    traveler.email_invitation = form.email;
    // Stored with the invitation and put in the link, so that the registration can find this very
    // invitation and take the address as proved.
    const uniqueCode = String(world.newId());
    world.invitations.push({
      inviteCode: member.inviteCode,
      alias: `${traveler.firstName} ${traveler.lastName}`,
      email: form.email,
      status: 'pending',
      uniqueCode,
      expired: false,
    });
    world.send({
      kind: 'mail',
      to: form.email,
      subject: `${nameOf(member)} invites you to ORVO Travel`,
      text: 'Create your account to fly on my benefits.',
      link: invitationLink(nameOf(member), member.inviteCode, {
        u_code: uniqueCode,
        traveler_code: traveler.id,
      }),
    });
    return {};
  });

  api.post('/api/v1/rms_travelers/link_eligibles', ({ body, session: { member } }) => {
    const form = fields(body, { bookerId: number, eligibleTravelers: listOf(number), employeeId: number });
    // All travelers are looked up before the booker is touched, so if one lookup throws, the old
    // list stays. The new list replaces the old one: sending only 3 after 2 and 3 leaves just 3,
    // and an empty list clears it.
    const others = form.eligibleTravelers.map((other) => travelerOf(member, other));
    travelerOf(member, form.bookerId).bookableEligibleTravelers = others.map((other) => ({
      eligibleTravelerId: Number(other.id),
      status: 'ENABLED',
    }));
    return {};
  });

  api.patch(
    '/api/v1/rms_travelers/remove_access/:travelerId/:employeeId',
    ({ params, session: { member } }) => {
      const traveler = travelerOf(member, (params as { travelerId: string }).travelerId);
      traveler.invitedTravelerStatus = 'deleted';
      // Finds nobody if the guest has not registered yet; then only the status changes.
      const record = friend(traveler.email_invitation)?.record;
      if (record) record.tools = record.tools.filter((tool) => tool !== FLIGHTS);
      return {};
    },
  );

  // Right after the registration, so without a session yet.
  api.patch('/api/v1/rms_travelers/add_member/:travelerCode', open, ({ body, params }) => {
    const { travelerCode } = params as { travelerCode: string };
    const { employeeNumber, password } = fields(body, { employeeNumber: filled, password: filled });
    // Searches the travelers of all members, because without a session nothing tells who sent the
    // invitation. Only pending ones count, so a code that has been used does not work again until
    // there is a new invitation.
    const traveler = world.members
      .flatMap(({ travelers }) => travelers)
      .find(({ id, invitedTravelerStatus }) => id === travelerCode && invitedTravelerStatus === 'pending');
    const member = friend(employeeNumber);
    // The password takes the place of the session here: it shows that the caller owns the account
    // being tied. An unknown account has none and is refused as well.
    if (!traveler || member?.password !== password) {
      throw new Refusal({
        error_code: 'InvalidTraveler',
        error_description: 'This invitation is not valid.',
      });
    }
    traveler.invitedTravelerStatus = 'confirmed';
    // Removing access and `member_information` both look the guest up by this value, so it must be
    // the employee number from now on.
    traveler.email_invitation = employeeNumber;
    // The set keeps the tool from being listed twice when several members have invited the same
    // guest.
    member.record.tools = [...new Set([...member.record.tools, FLIGHTS])];
    return {};
  });

  api.post('/api/v1/rms_travelers/member_information', ({ body, session: { member } }) => {
    const { employeeNumber } = fields(body, { employeeNumber: filled });
    // Gives one row per confirmed traveler, so a guest of two members gets two rows. `record`
    // belongs to the inviting member and supplies the airline, while `member` is the one who asks
    // and is the same in each row.
    const available_airlines = world.members.flatMap(({ record, travelers }) =>
      travelers
        .filter(
          ({ invitedTravelerStatus, email_invitation }) =>
            invitedTravelerStatus === 'confirmed' && email_invitation === employeeNumber,
        )
        .map(({ id }) => ({
          invitedTravelerId: member.record.member.member_id,
          eligibleId: Number(id),
          airline_code: record.member.airline_code,
        })),
    );
    return { data: { available_airlines } };
  });
};
