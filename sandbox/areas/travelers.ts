/*
 * Serves a member's list of travelers: reading it, adding, changing, removing and finally
 * submitting. All state sits on the member, in the `travelers` array and the `enrollmentOpen`
 * flag, and the handlers change both in place. Adding and changing share one check of the body,
 * and whatever names a traveler by id goes through the same lookup, which refuses with 404.
 * Submitting clears the flag; from then on adding, changing, removing and submitting are refused,
 * while reading and the change of group still work.
 */
import { boolean, fields, filled, id } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Member } from '../world/members.ts';
import { passportFields } from '../world/passport.ts';
import { newTraveler, relationshipName, relationships, type Traveler } from '../world/travelers.ts';
import type { Area } from './area.ts';

const required = ['firstName', 'lastName', 'relationshipId', 'birthDate', 'gender'];
const optional = ['middleName', 'student', 'knownTravelerNumber', 'fqtvNumber', 'isBasicGroup'];
const writable = [...required, ...optional, ...passportFields];

export function travelerOf({ travelers }: Member, id: unknown): Traveler {
  // The id comes unchecked from a path or a body, so it is compared as text: 7 and '7' find the
  // same traveler.
  const traveler = travelers.find((candidate) => candidate.id === String(id));
  if (!traveler) throw new Refusal({ error: 'UNKNOWN_TRAVELER' }, 404);
  return traveler;
}

/** The list of those who fly on a member's benefits. It is open for changes until the member submits it. */
export const travelers: Area = (api, world) => {
  // Closed enrollment still shows each field, but with `enabled` false. Only the names in
  // `required` are marked as required.
  const form = ({ enrollmentOpen: enabled }: Member) => ({
    config: Object.fromEntries(
      writable.map((name) => [name, { show: true, enabled, required: required.includes(name) }]),
    ),
    relationships: relationships.map(({ id, description }) => ({ id, description })),
  });

  const checkOpen = ({ enrollmentOpen }: Member) => {
    if (!enrollmentOpen) throw new Refusal({ error: 'ENROLLMENT_CLOSED' });
  };

  /** The fields of a traveler as the member filled them in. */
  const filledIn = (member: Member, body: unknown, travelerId?: string): Partial<Traveler> => {
    checkOpen(member);
    const form = fields(body, {
      firstName: filled,
      lastName: filled,
      relationshipId: id,
      birthDate: filled,
      gender: filled,
    });
    const relationshipId = String(form.relationshipId);
    // On a change the traveler is left out of the count, or one who holds the last place of a
    // relationship could not be saved again. A new traveler has no id yet, so everybody on the
    // list counts.
    const others = member.travelers.filter((traveler) => traveler.id !== travelerId);
    const count = others.filter((traveler) => traveler.relationshipId === relationshipId).length;
    // With a limit of 1 the first traveler passes (0 >= 1 is false) and the second is refused. An
    // unknown relationship gets the limit 0, so it is refused here even with nobody on the list.
    if (count >= (relationships.find((known) => known.id === relationshipId)?.limit ?? 0)) {
      throw new Refusal({ error: 'TOO_MANY_ELIGIBLE_TRAVELERS_WITH_RELATIONSHIP' });
    }
    // Names outside `writable` are dropped. The derived values come after the spread, so they win
    // over what was sent under the same names.
    return {
      ...Object.fromEntries(Object.entries(form).filter(([name]) => writable.includes(name))),
      relationshipId,
      relationshipDescription: relationshipName(relationshipId),
      // It may come with a time.
      birthDate: form.birthDate.slice(0, 10),
    };
  };

  api.get('/profile/travelers.json', ({ session: { member } }) => ({
    ...form(member),
    travelers: member.travelers,
    is_in_open_enrollment: member.enrollmentOpen,
  }));

  api.get('/profile/travelers/:id/edit.json', ({ params, session: { member } }) => ({
    ...form(member),
    traveler: travelerOf(member, (params as { id: string }).id),
  }));

  api.post('/profile/travelers.json', ({ body, session: { member } }) => {
    const traveler = filledIn(member, body);
    member.travelers.push(newTraveler(world.newId(), member.record.account.id, traveler));
    return {};
  });

  api.put('/profile/travelers/:id.json', ({ body, params, session: { member } }) => {
    const traveler = travelerOf(member, (params as { id: string }).id);
    // `filledIn` throws before anything is assigned, so a refused change leaves the traveler as it
    // was.
    Object.assign(traveler, filledIn(member, body, traveler.id));
    return {};
  });

  api.delete('/profile/travelers/:id.json', ({ params, session: { member } }) => {
    const traveler = travelerOf(member, (params as { id: string }).id);
    checkOpen(member);
    // `indexOf` can't give -1 here, because `travelerOf` took the traveler from this very array.
    // With -1, `splice` would remove the last one.
    member.travelers.splice(member.travelers.indexOf(traveler), 1);
    return {};
  });

  api.post('/profile/travelers/submit.json', ({ session: { member } }) => {
    checkOpen(member);
    member.enrollmentOpen = false;
    return {};
  });

  // Airlines that keep travelers in groups: only the group changes.
  api.post('/flights/ticketing/eligible-traveler/edit', ({ body, session: { member } }) => {
    const form = fields(body, { id, isBasicGroup: boolean });
    travelerOf(member, form.id).isBasicGroup = form.isBasicGroup;
    return {};
  });
};
