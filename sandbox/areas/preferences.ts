import { fields, oneOf, text } from '../server/fields.ts';
import type { Area } from './area.ts';

const languages = { en: 'English', es: 'Español', fr: 'Français', ru: 'Русский' };

export const preferences: Area = (api) => {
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

  api.get('/api/v1/ups_email_subscriptions/all-interests', () => [
    { id: 'general_notification', name: 'General' },
    { id: 'flex', name: 'Flex' },
    { id: 'deals', name: 'Hotel deals' },
  ]);

  api.post('/api/v1/user_feedback.json', (request) => {
    fields(request.body, { platform: text, model: text, version: text });
    return {};
  });
};
