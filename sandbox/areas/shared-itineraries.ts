/*
 * Keeps a list of co-travelers for each itinerary in the world. An invitation adds a person with a
 * share code but no member, which makes the person pending; when a member opens the link, that
 * member is filled in and the person counts as confirmed. Inviting and listing create the
 * itinerary if it is new, whereas removing and joining search the existing ones by code and refuse
 * an unknown one.
 */
import { randomUUID } from 'node:crypto';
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
import type { CoTraveler, SharedItinerary } from '../world/itineraries.ts';
import { nameOf, type Member } from '../world/members.ts';
import type { Area } from './area.ts';

/** Who travels along. The first member who asks for an itinerary counts as its owner. */
export const sharedItineraries: Area = (api, world) => {
  // Returns the stored object itself, so what a caller pushes to `coTravelers` is kept. The owner
  // is put in as the first co-traveler, with a share code like the others.
  const itineraryOf = (id: string, member: Member): SharedItinerary => {
    const held = world.sharedItineraries.get(id);
    if (held) return held;
    const owner = {
      id: world.newId(),
      shareCode: randomUUID(),
      name: nameOf(member),
      address: member.record.member.email,
      member,
    };
    const itinerary = { id, owner: member, coTravelers: [owner] };
    world.sharedItineraries.set(id, itinerary);
    return itinerary;
  };

  api.post('/api/v1/rms_itineraries', (request) => {
    const { itineraryId, invitations } = fields(request.body, {
      itineraryId: id,
      invitations: listOf(record),
      source: optional(oneOf('SHARED_ITINERARY')),
    });
    // The whole list is checked before anything is stored or mailed, so one bad address refuses
    // all of the invitations.
    const invited = invitations.map((invitation) => {
      const { type, description, alias, room } = fields(invitation, {
        type: text,
        description: filled,
        alias: filled,
        room: optional(number),
      });
      const isPhone = type.toUpperCase() === 'PHONE';
      // Only the address of a mail contact is checked; that of a phone contact is taken as it
      // comes.
      if (!isPhone && !email(description)) throw new Refusal({ message: 'The email is not valid.' });
      return { isPhone, name: alias, address: description, room };
    });

    const { member } = request.session;
    // The key must be a text, because the listing route takes it from the path. As a number, 12
    // would open a second itinerary beside '12'.
    const { coTravelers } = itineraryOf(String(itineraryId), member);
    // `isPhone` is taken out here so that it is not stored with the person.
    const sharedCodes = invited.map(({ isPhone, ...person }) => {
      const shareCode = randomUUID();
      coTravelers.push({ id: world.newId(), shareCode, ...person });
      const subject = `${nameOf(member)} shares a trip with you`;
      const link = `/share-itinerary?share_code=${shareCode}`;
      // The app itself passes the link on to a phone contact.
      if (!isPhone) {
        world.send({ kind: 'mail', to: person.address, subject, text: 'See where you will stay.', link });
      }
      // The mail carries the path alone, while the answer puts the address of the app in front,
      // built from the host of the request.
      return { sharedCode: { description: subject, url: appAddress(request.host) + link } };
    });
    return { sharedCodes };
  });

  api.get('/api/v1/rms_itineraries/get_members/:id', (request) => {
    const { member: asker } = request.session;
    const { owner, coTravelers } = itineraryOf((request.params as { id: string }).id, asker);
    // `sharedItineraryId` holds the person's share code, not the id of the itinerary. `canRemove`
    // is true only when the owner asks, and never on the owner's own row, which matches what the
    // removal route allows.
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

  // Goes through the itineraries one by one and stops at the first match. It throws when there is
  // none, so callers need no check of their own.
  const find = (isWanted: (person: CoTraveler) => boolean) => {
    for (const itinerary of world.sharedItineraries.values()) {
      const person = itinerary.coTravelers.find(isWanted);
      if (person) return { itinerary, person };
    }
    throw new Refusal({ message: 'This invitation does not exist any more.' }, 404);
  };

  api.patch('/api/v1/rms_itineraries/remove_from_itinerary/:code', (request) => {
    const { code } = request.params as { code: string };
    // Takes either the share code or the id of the person, as the listing gives out both.
    const { itinerary, person } = find(({ shareCode, id }) => [shareCode, String(id)].includes(code));
    if (request.session.member !== itinerary.owner || person.member === itinerary.owner) {
      throw new Refusal({ message: 'Only the owner removes co-travelers.' });
    }
    // `person` came out of this very list, so `indexOf` finds it and exactly one entry goes.
    itinerary.coTravelers.splice(itinerary.coTravelers.indexOf(person), 1);
    return { sharedItinerary: { id: person.id, referee_id: person.member?.record.member.id ?? null } };
  });

  api.patch('/api/v1/rms_itineraries/add_member/:code', (request) => {
    const { code } = request.params as { code: string };
    const { itinerary, person } = find(({ shareCode }) => shareCode === code);
    const { member } = request.session;
    const owner = member === itinerary.owner;
    // An owner who opens a link does not take the guest's place; the person stays pending. The
    // answer tells the client which case it was.
    if (!owner) person.member = member;
    return { data: { itineraryId: itinerary.id, owner } };
  });
};
