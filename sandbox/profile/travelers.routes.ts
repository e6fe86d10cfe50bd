/*
 * Lets a member list, add, edit, remove and submit travelers. The name lists at the top decide
 * both what the form shows as enabled and what is taken over from a request. Adding, removing and
 * submitting need an open list, whereas editing goes on after submission for a few fields. The
 * travelers and the open state live in profile.travelers.
 */
import { passportFields } from '../account/passport.ts';
import type { Routes } from '../feature.ts';
import { boolean, fields, filled, id } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { relationshipName, relationships, type Traveler } from './traveler.ts';

const required = ['firstName', 'lastName', 'relationshipId', 'birthDate', 'gender'];
const optional = ['middleName', 'student', 'knownTravelerNumber', 'fqtvNumber', 'isBasicGroup'];
/**
 * A name that is missing here is neither in the form's config nor kept by filledIn.
 */
const writable = [...required, ...optional, ...passportFields];

/** Also after the list was submitted. */
const alwaysWritable: string[] = ['knownTravelerNumber', ...passportFields];

/**
 * With a submitted list, firstName comes out as enabled false but still required true, while
 * knownTravelerNumber stays enabled.
 */
const form = (isOpen: boolean) => ({
  config: Object.fromEntries(
    writable.map((name) => {
      const enabled = isOpen || alwaysWritable.includes(name);
      return [name, { show: true, enabled, required: required.includes(name) }];
    }),
  ),
  relationships: relationships.map(({ id, description }) => ({ id, description })),
});

/** A traveler as the member filled in the form. `others` are already on the list. */
function filledIn(body: unknown, others: readonly Traveler[]): Partial<Traveler> {
  const form = fields(body, {
    firstName: filled,
    lastName: filled,
    relationshipId: id,
    birthDate: filled,
    gender: filled,
  });
  // The ids in relationships and on travelers are strings, so the comparisons below need one too.
  const relationshipId = String(form.relationshipId);
  const count = others.filter((traveler) => traveler.relationshipId === relationshipId).length;
  // A second spouse is refused because 1 >= 1, while a sixth child passes because 5 < 6. An
  // unknown relationship gets the limit 0 and is refused even with nobody on the list.
  if (count >= (relationships.find((known) => known.id === relationshipId)?.limit ?? 0)) {
    throw new Refusal({ error: 'TOO_MANY_ELIGIBLE_TRAVELERS_WITH_RELATIONSHIP' });
  }
  // The filter drops names that a member may not set, such as travelerStatus or employeeId. The
  // entries after it must stay last, as they replace what the form brought: '2015-03-09T00:00:00'
  // becomes '2015-03-09'.
  return {
    ...Object.fromEntries(Object.entries(form).filter(([name]) => writable.includes(name))),
    relationshipId,
    relationshipDescription: relationshipName(relationshipId),
    // It may come with a time.
    birthDate: form.birthDate.slice(0, 10),
  };
}

export const travelers: Routes = (api) => {
  api.get('/profile/travelers.json', ({ session: { member }, world: { profile } }) => ({
    ...form(profile.travelers.isOpen(member)),
    travelers: profile.travelers.of(member),
    is_in_open_enrollment: profile.travelers.isOpen(member),
  }));

  api.get('/profile/travelers/:id/edit.json', ({ params, session: { member }, world: { profile } }) => ({
    ...form(profile.travelers.isOpen(member)),
    traveler: profile.travelers.find(member, (params as { id: string }).id),
  }));

  api.post('/profile/travelers.json', ({ body, session: { member }, world: { profile } }) => {
    profile.travelers.checkOpen(member);
    profile.travelers.add(member, filledIn(body, profile.travelers.of(member)));
    return {};
  });

  api.put('/profile/travelers/:id.json', ({ body, params, session: { member }, world: { profile } }) => {
    const traveler = profile.travelers.find(member, (params as { id: string }).id);
    // The traveler being edited must not count against the limit, or saving an only spouse again
    // would be refused.
    const others = profile.travelers.of(member).filter((other) => other !== traveler);
    // The whole form is checked even when the list is closed, so a request has to bring the
    // required fields each time.
    const changes = Object.entries(filledIn(body, others));
    const isOpen = profile.travelers.isOpen(member);
    // After submission, changes to other fields are dropped without an error. The object is
    // changed in place, so it stays the same one in the list.
    Object.assign(
      traveler,
      Object.fromEntries(changes.filter(([name]) => isOpen || alwaysWritable.includes(name))),
    );
    return {};
  });

  api.delete('/profile/travelers/:id.json', ({ params, session: { member }, world: { profile } }) => {
    profile.travelers.checkOpen(member);
    // The lookup goes through the member, so a traveler of somebody else ends in a 404 and is not
    // removed.
    profile.travelers.remove(profile.travelers.find(member, (params as { id: string }).id));
    return {};
  });

  api.post('/profile/travelers/submit.json', ({ session: { member }, world: { profile } }) => {
    // A second submission is refused here, as the first has closed the list.
    profile.travelers.checkOpen(member);
    profile.travelers.submit(member);
    return {};
  });

  // Airlines that keep travelers in groups: only the group changes.
  api.post(
    '/flights/ticketing/eligible-traveler/edit',
    ({ body, session: { member }, world: { profile } }) => {
      const form = fields(body, { id, isBasicGroup: boolean });
      // There is no check for an open list, so the group can change after submission, when the
      // edit route above would drop it.
      profile.travelers.find(member, form.id).isBasicGroup = form.isBasicGroup;
      return {};
    },
  );
};
