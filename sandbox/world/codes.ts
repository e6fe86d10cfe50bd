import { randomInt } from 'node:crypto';
import { Refusal } from '../server/refusal.ts';

const ATTEMPTS = 3;

/** Six digits that somebody got by mail, SMS or push. */
export interface Code {
  digits: string;
  expires: number;
  attemptsLeft: number;
}

export const newCode = (minutes: number): Code => ({
  digits: String(randomInt(1_000_000)).padStart(6, '0'),
  expires: Date.now() + minutes * 60_000,
  attemptsLeft: ATTEMPTS,
});

/** Refuses a code that is wrong, too old or used. The app reads `remaining_attempts` 0 as a locked account. */
export function checkCode(code: Code | undefined, digits: string): void {
  if (!code || code.expires < Date.now()) {
    throw new Refusal(
      { message: 'CODE_EXPIRED', remaining_attempts: code?.attemptsLeft ?? ATTEMPTS, statusCode: 400 },
      400,
    );
  }
  if (code.attemptsLeft && code.digits === digits) return;
  code.attemptsLeft = Math.max(0, code.attemptsLeft - 1);
  throw new Refusal({ message: 'CODE_NOT_VALID', remaining_attempts: code.attemptsLeft, statusCode: 422 });
}
