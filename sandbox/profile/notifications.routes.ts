/*
 * Lets members read and change what they are told about, and send a test push to their own
 * devices. Interests belong to the signed-in member and are kept by world.profile.subscriptions.
 * Push settings belong to a device instead: they are kept under the device_uuid of the request,
 * without regard to who is signed in.
 */
import type { Routes } from '../feature.ts';
import { boolean, email, fields, oneOf, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { interests } from './subscriptions.ts';

export const notifications: Routes = (api) => {
  // The list for everyone leaves out the method and the default choice.
  api.get('/api/v1/ups_email_subscriptions/all-interests', () =>
    interests.map(({ id, name }) => ({ id, name })),
  );

  api.get('/api/v1/ups_email_subscriptions/interests', ({ query, session: { member }, world }) => {
    // The address must be the member's own, though the session already tells who is asking.
    if (fields(query, { email }).email !== member.record.member.email) {
      throw new Refusal({ error_description: 'These are somebody else’s interests.' });
    }
    return world.profile.subscriptions.of(member);
  });

  api.patch(
    '/api/v1/ups_email_subscriptions/updateSubscription',
    ({ body, session: { member }, world: { profile } }) => {
      // The names allowed come from the list of interests, so a new entry there is accepted here
      // as well.
      const form = fields(body, { name: oneOf(...interests.map(({ id }) => id)), subscribed: boolean });
      profile.subscriptions.change(member, form.name, form.subscribed);
      return { interests: profile.subscriptions.of(member) };
    },
  );

  // Nothing is said of a device that never sent any.
  api.get('/api/v1/settings.json', ({ query, world }) => {
    const { device_uuid } = fields(query, { device_uuid: text, application: oneOf('orvotravel') });
    return world.profile.notificationSettings.get(device_uuid) ?? {};
  });

  api.patch('/api/v1/settings.json', ({ body, world }) => {
    // Both numbers and booleans are accepted; the double negation below turns 0 into false and 1
    // into true, so only booleans are stored.
    const onOrOff = oneOf(0, 1, true, false);
    const form = fields(body, {
      device_uuid: text,
      application: oneOf('orvotravel'),
      notification: onOrOff,
      notificationFlmRequest: onOrOff,
      notificationFlmAnswer: onOrOff,
    });
    const settings = {
      general_notification_enabled: !!form.notification,
      flm_request_notification_enabled: !!form.notificationFlmRequest,
      flm_answer_notification_enabled: !!form.notificationFlmAnswer,
    };
    // Replaces the whole set for the device. A later GET gives back this same object, under the
    // reply's names and not the request's.
    world.profile.notificationSettings.set(form.device_uuid, settings);
    return settings;
  });

  api.post('/api/v1/notification/test.json', ({ session: { member }, world }) => {
    world.account.devices.push(member, { subject: 'Test', text: 'This phone gets your notifications.' });
    return { status: true };
  });
};
