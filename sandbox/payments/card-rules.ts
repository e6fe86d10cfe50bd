import { day } from '../core/days.ts';

interface Expiry {
  /** "07" */
  expiration_month: string;
  /** "2029" or "29" */
  expiration_year: string;
}

/** "YYYY-MM" */
export const expiryOf = ({ expiration_month, expiration_year }: Expiry) =>
  `20${expiration_year.slice(-2)}-${expiration_month}`;

/** Somewhere the last day of the month may not be over yet. */
export const isOver = (expiry: string) => expiry.slice(0, 7) < day(-1).slice(0, 7);

/** From the right every second digit counts twice; the digits of the sum of all end in 0. */
export function hasCheckDigit(number: string): boolean {
  const digits = [...number].reverse().map(Number);
  const sum = digits.reduce((sum, digit, index) => {
    const weighed = index % 2 ? digit * 2 : digit;
    return sum + (weighed > 9 ? weighed - 9 : weighed);
  }, 0);
  return sum % 10 === 0;
}
