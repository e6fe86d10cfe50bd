import { fromDollars } from '../../core/currencies.ts';
import { nightsOf, toTheCent, type Stay } from '../rates.ts';

const VALUE_ADDED_TAX = 1 / 8;
/** Dollars for each night in a room. */
const CITY_TAX = 3.75;
const DISCOUNT = 5;

/** Parts of an amount, as alike as whole cents allow. */
export function split(amount: number, parts: number): number[] {
  const upTo = (count: number) => Math.floor((Math.round(100 * amount) * count) / parts);
  return Array.from({ length: parts }, (_, index) => (upTo(index + 1) - upTo(index)) / 100);
}

/** What the price of a stay is made of: it all adds up to the cent. */
export function amountsOf(total: number, stay: Stay, currency: string, isDiscounted: boolean) {
  const nights = nightsOf(stay);
  const rooms = stay.guests.length;
  const perNight = (dollars: number) => toTheCent(fromDollars(dollars, currency) * nights);

  const ofRoom = total / rooms;
  const taxes = { 'Value added tax': toTheCent(ofRoom * VALUE_ADDED_TAX), 'City tax': perNight(CITY_TAX) };
  const taxesOfRoom = toTheCent(taxes['Value added tax'] + taxes['City tax']);
  const subtotal = toTheCent(ofRoom - taxesOfRoom);
  const discount = isDiscounted ? perNight(DISCOUNT) : 0;
  const beforeDiscount = toTheCent(subtotal + discount);
  return {
    // Of one room. The other amounts are those of the stay.
    subtotal,
    taxes_and_fees: toTheCent(taxesOfRoom * rooms),
    surcharges: Object.entries(taxes).map(([description, amount]) => ({
      description,
      amount: toTheCent(amount * rooms),
      currency,
    })),
    total_discount_amount: toTheCent(discount * rooms),
    nightly_rates: split(beforeDiscount, nights),
    multiple_room_prices:
      rooms > 1 ? stay.guests.map(() => ({ subtotal: beforeDiscount, taxes_and_fees: taxesOfRoom })) : [],
  };
}
