/*
 * Lets members share a hotel itinerary: invite people, see who is on it, remove somebody and join
 * by a link. The itineraries themselves live in `trips.sharedItineraries`, and these routes change
 * its objects in place. An invitation yields a share code; whoever opens it while logged in is
 * attached to that entry, which thereby moves from pending to confirmed.
 */
import { nameOf } from '../account/member.ts';
import type { Routes } from '../feature.ts';
import { appAddress } from '../pages/page.ts';
import {
  email,
  fields,
  filled,
  id,
  listOf,
  number,
  oneOf,
  optional,
  record,
  text,
} from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { CoTraveler } from './shared-itineraries.ts';

/** Who travels along. */
export const sharedItineraries: Routes = (api) => {
  api.post('/api/v1/rms_itineraries', ({ body, host, session: { member }, world: { core, trips } }) => {
    const { itineraryId, invitations } = fields(body, {
      itineraryId: id,
      invitations: listOf(record),
      source: optional(oneOf('SHARED_ITINERARY')),
    });
    // All invitations are checked before the first one is added, so a bad address among several
    // leaves no half-finished round of invitations and no mail sent.
    const invited = invitations.map((invitation) => {
      const { type, description, alias, room } = fields(invitation, {
        type: text,
        description: filled,
        alias: filled,
        room: optional(number),
      });
      const isPhone = type.toUpperCase() === 'PHONE';
      // The description holds the address. It must be an e-mail address unless the type is "phone"
      // in any case of letters; a phone number just has to be filled in.
      if (!isPhone && !email(description)) throw new Refusal({ message: 'The email is not valid.' });
      return { isPhone, name: alias, address: description, room };
    });

    // Throws a 404 unless the member is on the itinerary, before any code is made.
    const itinerary = trips.sharedItineraries.find(String(itineraryId), member);
    const sharedCodes = invited.map(({ isPhone, ...person }) => {
      const subject = `${nameOf(member)} shares a trip with you`;
      const link = `/share-itinerary?share_code=${trips.sharedItineraries.add(itinerary, person)}`;
      // The app itself passes the link on to a phone contact.
      if (!isPhone) {
        core.outbox.send({
          kind: 'mail',
          to: person.address,
          subject,
          text: 'See where you will stay.',
          link,
        });
      }
      return { sharedCode: { description: subject, url: appAddress(host) + link } };
    });
    return { sharedCodes };
  });

  api.get('/api/v1/rms_itineraries/get_members/:id', ({ params, session: { member: asker }, world }) => {
    const { id } = params as { id: string };
    const { owner, coTravelers } = world.trips.sharedItineraries.find(id, asker);
    // The owner is listed among the co-travelers too, but nobody can remove the owner.
    const shown = ({ id, shareCode, room, member }: CoTraveler) => ({
      id,
      sharedItineraryId: shareCode,
      room,
      canRemove: asker === owner && member !== owner,
    });
    return {
      confirmedMembers: coTravelers.flatMap((person) =>
        person.member
          ? {
              ...shown(person),
              fullName: nameOf(person.member),
              email: person.member.record.member.email,
              owner: person.member === owner,
            }
          : [],
      ),
      pendingMembers: coTravelers
        .filter(({ member }) => !member)
        .map((person) => ({ ...shown(person), alias: person.name, description: person.address })),
    };
  });

  api.patch('/api/v1/rms_itineraries/remove_from_itinerary/:code', ({ params, session, world }) => {
    const { code } = params as { code: string };
    // Accepts either the share code or the numeric id as text, since the list of members hands out
    // both.
    const { itinerary, person } = world.trips.sharedItineraries.findPerson(({ shareCode, id }) =>
      [shareCode, String(id)].includes(code),
    );
    // A pending person has no member and so passes the second check; the owner's own entry does
    // not.
    if (session.member !== itinerary.owner || person.member === itinerary.owner) {
      throw new Refusal({ message: 'Only the owner removes co-travelers.' });
    }
    // Cuts the entry out of the itinerary's own array. With it go the share code, which findPerson
    // no longer finds, and the person's access, which hasJoined reads from the same array.
    itinerary.coTravelers.splice(itinerary.coTravelers.indexOf(person), 1);
    return { sharedItinerary: { id: person.id, referee_id: person.member?.record.member.id ?? null } };
  });

  api.patch('/api/v1/rms_itineraries/add_member/:code', ({ params, session: { member }, world }) => {
    const { code } = params as { code: string };
    const { itinerary, person } = world.trips.sharedItineraries.findPerson(
      ({ shareCode }) => shareCode === code,
    );
    const owner = member === itinerary.owner;
    // An owner who opens an invitation only gets the answer; the entry stays pending for the
    // person it was meant for.
    if (!owner) person.member = member;
    return { data: { itineraryId: itinerary.id, owner } };
  });
};
