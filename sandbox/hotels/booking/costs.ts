import { fromDollars } from '../../core/currencies.ts';
import { insurancePrice } from '../../payments/insurance.routes.ts';
import { refused } from '../../server/refusal.ts';
import { toTheCent } from '../rates.ts';
import type { OfferedRoom } from '../rooms/rooms.ts';

/** What a booking costs, in the currency of its room. */
export interface Costs {
  currency: string;
  insurance: number;
  credit: number;
  /** To the cent, as the member's balance. */
  creditInDollars: number;
  dueToday: number;
  dueAtHotel: number;
}

/** `creditInDollars` comes with all its decimals, `balance` is what the member has. */
export function costsOf(
  { total, source_prices, room_id, payment_date }: OfferedRoom,
  currency: string,
  travelers = 0,
  creditInDollars = 0,
  balance = 0,
): Costs {
  const isPaidAtHotel = payment_date !== 'now';
  const takesCredits = '125'.includes(room_id[2]) && !isPaidAtHotel;
  if (creditInDollars && !takesCredits) throw invalid('This rate takes no credits.');
  const spent = toTheCent(creditInDollars);
  if (spent < 0 || spent > balance) throw invalid('You do not have these credits.');

  // Amounts are rounded in each currency for itself: what is used up in one is so in the other as well.
  const held = fromDollars(balance, currency);
  const isUsedUp = spent === Math.min(balance, source_prices.total);
  const credit = isUsedUp ? Math.min(held, total) : toTheCent((creditInDollars / balance) * held || 0);
  if (credit > total) throw invalid('The room costs less than your credits.');

  const insurance = toTheCent(travelers * insurancePrice(currency));
  return {
    currency,
    insurance,
    credit,
    creditInDollars: spent,
    dueToday: isPaidAtHotel ? insurance : toTheCent(total + insurance - credit),
    dueAtHotel: isPaidAtHotel ? total : 0,
  };
}

const invalid = (reason: string) => refused('INVALID_CREDIT', reason);
