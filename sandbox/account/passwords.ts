import { randomUUID } from 'node:crypto';
import { Refusal } from '../server/refusal.ts';
import type { Member } from './member.ts';

const HOUR = 3_600_000;

const sign = '!"#$%&\'()*+,\\-./:;<=>?@[\\]^_`{|}~';
const allowed = new RegExp(`^(?=.*[a-z])(?=.*[A-Z])(?=.*\\d)(?=.*[${sign}])[A-Za-z\\d${sign}]{8,}$`);

/** Refuses a password that breaks the rule. `name` is the field that the endpoint tells its reason in. */
export function checkPassword(
  password: string,
  repeated: string,
  name: 'error' | 'error_description' | 'message',
): void {
  if (!allowed.test(password)) {
    throw new Refusal({
      [name]: 'The password needs 8 characters: small and capital letters, a digit and a punctuation mark.',
    });
  }
  if (password !== repeated) throw new Refusal({ [name]: 'The passwords do not match.' });
}

export function setPassword(member: Member, password: string): void {
  member.password = password;
  member.record.member.password_updated_at = new Date().toISOString();
}

/** Links with which somebody who has forgotten the password sets a new one. */
export class PasswordLinks {
  private readonly sent = new Map<string, { member: Member; expires: number }>();

  /** Gives the token of the link. */
  issue(member: Member): string {
    const token = randomUUID();
    this.sent.set(token, { member, expires: Date.now() + HOUR });
    return token;
  }

  /** Who may set a new password with it. Refuses a link that is unknown, used or too old. */
  owner(token: string): Member {
    const link = this.sent.get(token);
    if (!link) throw new Refusal({ message: 'CODE_NOT_FOUND' }, 404);
    if (link.expires < Date.now()) throw new Refusal({ message: 'CODE_EXPIRED' }, 400);
    return link.member;
  }

  delete(token: string): void {
    this.sent.delete(token);
  }

  expire(): void {
    for (const link of this.sent.values()) link.expires = 0;
  }
}
