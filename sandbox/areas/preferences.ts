/*
 * Registers the routes for a member's language, the interests on offer, feedback and the
 * notification switches of a device. The language sits on the member's record, reached through the
 * session, while the switches sit in a world map keyed by device, so they do not follow the member
 * to another device. Feedback is checked and not kept.
 */
import { fields, number, oneOf, optional, text } from '../server/fields.ts';
import type { Area } from './area.ts';

const languages = { en: 'English', es: 'Español', fr: 'Français', ru: 'Русский' };

export const preferences: Area = (api, world) => {
  api.get('/api/v1/ups_user_preferences/available_languages', () =>
    Object.entries(languages).map(([code, name]) => ({ code, name })),
  );

  api.get('/api/v1/ups_user_preferences', (request) => ({
    language: request.session.member.record.member.lang,
  }));

  api.post('/api/v1/ups_user_preferences', (request) => {
    // These codes repeat the keys of `languages`. Change both together, or a language is offered
    // and then refused.
    const { language } = fields(request.body, { language: oneOf('en', 'es', 'fr', 'ru') });
    request.session.member.record.member.lang = language;
    return [{ value: language }];
  });

  api.get('/api/v1/ups_email_subscriptions/all-interests', () => [
    { id: 'general_notification', name: 'General' },
    { id: 'flex', name: 'Flex' },
    { id: 'deals', name: 'Hotel deals' },
  ]);

  api.post('/api/v1/user_feedback.json', (request) => {
    // Called for its check alone; the result is not used.
    fields(request.body, {
      platform: text,
      model: text,
      version: text,
      stars: oneOf(1, 2, 3, 4, 5),
      comments: text,
      email: optional(text),
      id: optional(number),
      id_members: optional(number),
      app_version: text,
      // Tests the shape only: 12-31-2024 passes and 1-2-2024 does not.
      date: (value): value is string => text(value) && /^\d\d-\d\d-\d{4}$/.test(value),
      user_type: text,
      airline_code: optional(text),
      areas_to_improve: text,
    });
    return {};
  });

  api.get('/api/v1/settings.json', (request) => {
    const { device_uuid } = fields(request.query, { device_uuid: text, application: oneOf('orvotravel') });
    // A device without an entry gets all three switched on, and that default is not stored.
    return world.notificationSettings.get(device_uuid) ?? notificationSettings(true, true, true);
  });

  api.patch('/api/v1/settings.json', (request) => {
    // Both spellings pass, and `notificationSettings` turns them into booleans, so 1 and true are
    // stored alike.
    const onOrOff = oneOf(0, 1, true, false);
    const form = fields(request.body, {
      device_uuid: text,
      application: oneOf('orvotravel'),
      notification: onOrOff,
      notificationFlmRequest: onOrOff,
      notificationFlmAnswer: onOrOff,
    });
    const settings = notificationSettings(
      form.notification,
      form.notificationFlmRequest,
      form.notificationFlmAnswer,
    );
    world.notificationSettings.set(form.device_uuid, settings);
    return settings;
  });
};

/**
 * May stand below its callers, because they run only when a request comes in, after the module has
 * loaded.
 */
const notificationSettings = (general: unknown, requests: unknown, answers: unknown) => ({
  general_notification_enabled: Boolean(general),
  flm_request_notification_enabled: Boolean(requests),
  flm_answer_notification_enabled: Boolean(answers),
});
