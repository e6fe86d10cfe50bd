/*
 * Lists the languages on offer, and reads and sets the language in the signed-in member's record.
 */
import type { Routes } from '../feature.ts';
import { fields, oneOf } from '../server/fields.ts';

const languages = { en: 'English', es: 'Español', fr: 'Français', ru: 'Русский' };

export const preferences: Routes = (api) => {
  api.get('/api/v1/ups_user_preferences/available_languages', () =>
    Object.entries(languages).map(([code, name]) => ({ code, name })),
  );

  api.get('/api/v1/ups_user_preferences', (request) => ({
    language: request.session.member.record.member.lang,
  }));

  api.post('/api/v1/ups_user_preferences', (request) => {
    // The codes are written out again here, so a language added to the list above must be added
    // here too, or choosing it is refused.
    const { language } = fields(request.body, { language: oneOf('en', 'es', 'fr', 'ru') });
    request.session.member.record.member.lang = language;
    return [{ value: language }];
  });
};
