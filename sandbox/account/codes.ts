import { randomInt } from 'node:crypto';
import { Refusal } from '../server/refusal.ts';

const ATTEMPTS = 3;

/** Six digits that somebody got by mail, SMS or push. */
interface Code {
  digits: string;
  expires: number;
  attemptsLeft: number;
}

export class Codes {
  /** The last one that somebody asked for, by purpose and receiver. */
  private readonly sent = new Map<string, Code>();

  issue(purpose: string, minutes: number): string {
    const digits = String(randomInt(1_000_000)).padStart(6, '0');
    this.sent.set(purpose, { digits, expires: Date.now() + minutes * 60_000, attemptsLeft: ATTEMPTS });
    return digits;
  }

  /** Refuses a code that is wrong, too old or used. The app reads `remaining_attempts` 0 as a locked account. */
  redeem(purpose: string, digits: string): void {
    const code = this.sent.get(purpose);
    if (!code || code.expires < Date.now()) {
      throw new Refusal(
        { message: 'CODE_EXPIRED', remaining_attempts: this.attemptsLeft(purpose), statusCode: 400 },
        400,
      );
    }
    if (!code.attemptsLeft || code.digits !== digits) {
      code.attemptsLeft = Math.max(0, code.attemptsLeft - 1);
      throw new Refusal({
        message: 'CODE_NOT_VALID',
        remaining_attempts: code.attemptsLeft,
        statusCode: 422,
      });
    }
    this.sent.delete(purpose);
  }

  attemptsLeft(purpose: string): number {
    return this.sent.get(purpose)?.attemptsLeft ?? ATTEMPTS;
  }

  expire(): void {
    for (const code of this.sent.values()) code.expires = 0;
  }
}
