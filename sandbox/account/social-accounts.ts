import { Refusal } from '../server/refusal.ts';
import type { Member } from './member.ts';

interface SocialAccount {
  email: string;
  first_name: string;
  last_name: string;
  gender: 'male' | 'female';
  birthday: string;
  picture: string;
  about: string;
}

/** Who can sign in with Apple, Google and Facebook here. The address stands in the token. */
export const socialAccounts: readonly SocialAccount[] = [
  {
    email: 'ines.moreau@norvane.example',
    first_name: 'Inês',
    last_name: 'Moreau',
    gender: 'female',
    birthday: '1990-02-03',
    picture: '',
    about: 'the address of a member',
  },
  {
    email: 'kit.arlen@social.example',
    first_name: 'Kit',
    last_name: 'Arlen',
    gender: 'male',
    birthday: '1988-11-20',
    picture: '',
    about: 'unknown: log in and connect',
  },
  {
    email: 'maja.petrov@norvane.example',
    first_name: 'Maja',
    last_name: 'Petrov',
    gender: 'female',
    birthday: '1995-07-09',
    picture: '',
    about: 'a member who has not confirmed the address',
  },
];

export const socialToken = (email: string) => `social-${email}`;
export const EXPIRED_SOCIAL_TOKEN = 'social-expired';

/** The account that a sign-in's token belongs to. Apple's token comes in a record. */
export function socialAccountOf(body: unknown): SocialAccount {
  const { token } = body as { token?: string | { jwt?: string } };
  const text = typeof token === 'string' ? token : token?.jwt;
  const account = socialAccounts.find(({ email }) => socialToken(email) === text);
  if (!account) throw new Refusal({ error_code: 'TokenExpired', error_description: 'token_expired' });
  return account;
}

/** Which social accounts members have connected. */
export class SocialLinks {
  private readonly members = new Map<string, Member>();

  member(platform: string, email: string): Member | undefined {
    return this.members.get(`${platform} ${email}`);
  }

  connect(platform: string, email: string, member: Member): void {
    this.members.set(`${platform} ${email}`, member);
  }

  /** From one platform, or from all. */
  disconnect(member: Member, platform = ''): void {
    for (const [link, linked] of this.members) {
      if (linked === member && link.startsWith(platform)) this.members.delete(link);
    }
  }
}
