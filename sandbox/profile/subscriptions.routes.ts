/*
 * Lists the interests on offer, reads and changes the signed-in member's choices, and sends a test
 * push. The choices are kept in world.profile.subscriptions; the handlers only check the input and
 * pass it on.
 */
import type { Routes } from '../feature.ts';
import { boolean, email, fields, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { interests } from './subscriptions.ts';

export const subscriptions: Routes = (api) => {
  api.get('/api/v1/ups_email_subscriptions/all-interests', () =>
    interests.map(({ id, name }) => ({ id, name })),
  );

  api.get('/api/v1/ups_email_subscriptions/interests', ({ query, session: { member }, world }) => {
    // Compared with the session's member, so a request cannot read by address alone.
    if (fields(query, { email }).email !== member.record.member.email) {
      throw new Refusal({ error_description: 'These are somebody else’s interests.' });
    }
    return world.profile.subscriptions.of(member);
  });

  api.patch(
    '/api/v1/ups_email_subscriptions/updateSubscription',
    ({ body, session: { member }, world: { profile } }) => {
      // Only ids from the list of interests pass, so no choice is stored under an unknown name.
      const form = fields(body, { name: oneOf(...interests.map(({ id }) => id)), subscribed: boolean });
      profile.subscriptions.change(member, form.name, form.subscribed);
      // Read after the change, so the reply already holds it.
      return { interests: profile.subscriptions.of(member) };
    },
  );

  api.post('/api/v1/notification/test.json', ({ session: { member }, world }) => {
    world.account.devices.push(member, { subject: 'Test', text: 'This phone gets your notifications.' });
    return { status: true };
  });
};
