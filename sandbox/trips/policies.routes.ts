/*
 * Serves a member's travel insurance, as a paged list of one type and policy by policy. Both
 * routes start from what policiesOf gives for the member of the session, so a policy of somebody
 * else is refused just like an id that does not exist.
 */
import type { Routes } from '../feature.ts';
import { toTheCent } from '../hotels/rates.ts';
import { fields, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { policiesOf } from './policies.ts';
import { pageOf } from './trip-list.ts';

export const policies: Routes = (api) => {
  api.get('/api/v1/insurance_reservations.json', ({ query, session: { member }, world }) => {
    const { type } = fields(query, { type: oneOf('hotels', 'flights') });
    const ofType = policiesOf(world, member).filter((policy) => policy.type === type);
    // The type is filtered before the page is cut; the other way round, pages would come out
    // short.
    const data = pageOf(ofType, query).map(({ id, destination, from, to }) => ({
      id,
      destination,
      departureDate: from,
      returnDate: to,
    }));
    return { [`${type}_reservations`]: { data } };
  });

  api.get('/api/v1/insurance_reservations/:id', ({ params, session: { member }, world }) => {
    const { id } = params as { id: string };
    // The id in the path is text and that of a policy a number, so they are compared as text.
    const policy = policiesOf(world, member).find((policy) => String(policy.id) === id);
    if (!policy) throw new Refusal({ error_code: 'NotFound', error_description: 'Unknown policy.' }, 404);
    const { destination, from, to, currency, cost, travelers } = policy;
    // The gross cost is the share of one traveler: 90 for three people gives 30. Without a list of
    // travelers, the whole cost counts as one share.
    return {
      id: policy.id,
      destination,
      departureDate: from,
      returnDate: to,
      currencyCode: currency,
      insuranceGrossCost: toTheCent(cost / (travelers?.length ?? 1)),
      insuranceTotalCost: cost,
      travelers,
    };
  });
};
