import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { CreditHistoryItem, Credits } from './credits.service';

dayjs.extend(utc);

export const isEarned = ({ amount }: CreditHistoryItem) => Number(amount) > 0;

/** Whether the next expiry takes the whole balance: nothing that was earned outlasts it. */
export function doAllExpire(credits: Credits, history: readonly CreditHistoryItem[]): boolean {
  const { display_amount, expiration, expiration_credit = display_amount } = credits;
  const earned = history.filter(isEarned);
  // Until the history comes, the amounts tell.
  if (!earned.length) return expiration_credit >= display_amount;
  const next = dayjs.utc(expiration || null);
  return !earned.some(({ expiration_date }) => dayjs.utc(expiration_date || null).isAfter(next));
}
