/*
 * Stores for each member whether a review was sent or denied, with both flags false until then.
 */
import type { Routes } from '../feature.ts';
import { fields, oneOf } from '../server/fields.ts';

/** What members answer to the question for a rating. */
export const reviews: Routes = (api) => {
  const path = '/api/v1/members/reviews.json';
  const none = { review_sent: false, review_denied: false };

  api.get(path, ({ session: { member }, world: { home } }) => home.reviews.get(member) ?? none);

  api.post(path, ({ session: { member }, world: { home } }) => {
    // Later spreads win, so an earlier denial survives.
    home.reviews.set(member, { ...none, ...home.reviews.get(member), review_sent: true });
    return {};
  });

  api.put(path, ({ body, session: { member }, world: { home } }) => {
    // Only true is accepted, so this route cannot take a denial back.
    const answer = fields(body, { review_denied: oneOf(true) });
    home.reviews.set(member, { ...none, ...home.reviews.get(member), ...answer });
    return {};
  });
};
