import { fromDollars } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { Refusal } from '../server/refusal.ts';

/** Dollars for each traveler. */
const PRICE = 24.5;

export const insurancePrice = (currency: string) => fromDollars(PRICE, currency);

export const insurance: Routes = (api) => {
  api.get('/api/v1/insurance_plans/3', ({ session: { member } }) => ({
    display_price: insurancePrice(member.record.member.currency),
    price: PRICE,
  }));

  api.get('/api/v1/insurance_reservations/:id', ({ params, session: { member } }) => {
    const { id } = params as { id: string };
    if (id !== '1') throw new Refusal({ error_code: 'NotFound', error_description: 'Unknown policy.' }, 404);
    const { id: travelerId, firstName, lastName } = member.record.account;
    return {
      id: 1,
      destination: 'Lisbon, Portugal',
      departureDate: day(17),
      returnDate: day(21),
      currencyCode: 'USD',
      insuranceGrossCost: PRICE,
      insuranceTotalCost: PRICE,
      travelers: [{ id: travelerId, firstName, lastName }],
    };
  });
};
