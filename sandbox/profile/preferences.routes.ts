import type { Routes } from '../feature.ts';
import { fields, oneOf, text } from '../server/fields.ts';

const languages = { en: 'English', es: 'Español', fr: 'Français', ru: 'Русский' };

export const preferences: Routes = (api) => {
  api.get('/api/v1/ups_user_preferences/available_languages', () =>
    Object.entries(languages).map(([code, name]) => ({ code, name })),
  );

  api.get('/api/v1/ups_user_preferences', (request) => ({
    language: request.session.member.record.member.lang,
  }));

  api.post('/api/v1/ups_user_preferences', (request) => {
    const { language } = fields(request.body, { language: oneOf('en', 'es', 'fr', 'ru') });
    request.session.member.record.member.lang = language;
    return [{ value: language }];
  });

  // Nothing is said of a device that never sent any.
  api.get('/api/v1/settings.json', ({ query, world }) => {
    const { device_uuid } = fields(query, { device_uuid: text, application: oneOf('orvotravel') });
    return world.profile.notificationSettings.get(device_uuid) ?? {};
  });

  api.patch('/api/v1/settings.json', ({ body, world }) => {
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
    world.profile.notificationSettings.set(form.device_uuid, settings);
    return settings;
  });
};
