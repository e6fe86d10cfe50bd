/*
 * Quotes the price of trip insurance for each traveler.
 */
import { fromDollars } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';

/** Dollars for each traveler. */
const PRICE = 24.5;

export const insurancePrice = (currency: string) => fromDollars(PRICE, currency);

export const insurance: Routes = (api) => {
  // `display_price` is in the member's currency, while `price` stays in dollars.
  api.get('/api/v1/insurance_plans/3', ({ session: { member } }) => ({
    display_price: insurancePrice(member.record.member.currency),
    price: PRICE,
  }));
};
