import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { CreditHistoryItem, Credits } from './credits.service';

dayjs.extend(utc);

export const isEarned = ({ amount }: CreditHistoryItem) => Number(amount) > 0;

/**
 * Whether nothing that was earned outlasts the next expiry: then it takes the whole balance. Nothing where that can't be
 * told.
 */
export function doAllExpire(
  credits: Credits | null | undefined,
  history: readonly CreditHistoryItem[],
): boolean | undefined {
  const earned = history.filter(isEarned);
  if (!credits || !earned.length) return undefined;
  const next = dayjs.utc(credits.expiration || null);
  return !earned.some(({ expiration_date }) => dayjs.utc(expiration_date || null).isAfter(next));
}
