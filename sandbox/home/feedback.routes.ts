import type { Routes } from '../feature.ts';
import { fields, number, oneOf, optional, text } from '../server/fields.ts';

export const feedback: Routes = (api) => {
  api.post('/api/v1/user_feedback.json', (request) => {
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
      date: (value): value is string => text(value) && /^\d\d-\d\d-\d{4}$/.test(value),
      user_type: text,
      airline_code: optional(text),
      areas_to_improve: text,
    });
    return {};
  });
};
