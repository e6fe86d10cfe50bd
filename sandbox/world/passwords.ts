import { Refusal } from '../server/refusal.ts';
import type { Member } from './members.ts';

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
