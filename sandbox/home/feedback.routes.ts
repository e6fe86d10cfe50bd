/*
 * Checks posted feedback against one of two shapes, which share the fields about the sender, and
 * answers with an empty object without keeping anything.
 */
import type { Routes } from '../feature.ts';
import { fields, matching, number, oneOf, optional, text } from '../server/fields.ts';

const sender = {
  platform: text,
  model: text,
  version: text,
  email: optional(text),
  id: optional(number),
  id_members: optional(number),
  app_version: text,
  date: matching(/^\d\d-\d\d-\d{4}$/),
};

const review = {
  ...sender,
  stars: oneOf(1, 2, 3, 4, 5),
  comments: text,
  user_type: text,
  airline_code: optional(text),
  areas_to_improve: text,
};

/** For listings on more airlines. Whoever wishes for none names none. */
const vote = {
  ...sender,
  feedback_type: oneOf('listing_contracts'),
  airline_selected: matching(/^[A-Z0-9]*$/),
};

export const feedback: Routes = (api) => {
  api.post('/api/v1/user_feedback.json', ({ body }) => {
    const { feedback_type } = fields(body, { feedback_type: optional(text) });
    // Any `feedback_type` that is not empty selects the vote, so an unknown type is held against
    // `oneOf` there and cannot pass as a review.
    fields(body, feedback_type ? vote : review);
    return {};
  });
};
