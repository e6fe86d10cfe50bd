import type { Message } from './world.ts';

/** To join ORVO Travel, as the member who sent it sees it. */
export interface Invitation {
  /** The code of the member who invites. */
  inviteCode: string;
  alias: string;
  email: string;
  status: 'pending' | 'invalid' | 'confirmed' | 'suspicious' | 'rewarded';
  /** US dollars that the member got for it. */
  amount?: number;
  /** Of the link that was sent to this address alone. */
  uniqueCode?: string;
  expired: boolean;
}

/** What a member gets when an invited friend books. */
export const REWARD = 25;

export const INES_CODE = 'INES26';

/** US dollars of a promotion code. */
export const promotionCodes = new Map([
  ['WELCOME25', 25],
  ['SUMMER10', 10],
]);

/** More pending ones than fit on a page of the list. */
export const sampleInvitations = (): Invitation[] => {
  const friends: [alias: string, status: Invitation['status'], more?: Partial<Invitation>][] = [
    ['Bruno Teal', 'rewarded', { amount: REWARD }],
    ['Cleo Marsh', 'rewarded'],
    ['Rui Moreau', 'confirmed', { email: 'rui@friends.example' }],
    ['Dana Frost', 'suspicious'],
    ['Leo Moreau', 'pending', { uniqueCode: 'LEO1' }],
    ['Mia Moreau', 'pending', { uniqueCode: 'MIA1' }],
    ['Old Friend', 'pending', { uniqueCode: 'OLD1', expired: true }],
    ['Enzo Pike', 'invalid'],
    ...Array.from({ length: 50 }, (_, index): [string, 'pending'] => [`Friend ${index + 1}`, 'pending']),
  ];
  return friends.map(([alias, status, more]) => ({
    inviteCode: INES_CODE,
    alias,
    email: `${alias.toLowerCase().replace(' ', '.')}@friends.example`,
    status,
    expired: false,
    ...more,
  }));
};

/** Path and query on the web site. The app reads the name of the member who invites from the path. */
export function invitationLink(from: string, inviteCode: string, more: Record<string, string>): string {
  const query = new URLSearchParams({ invite_code: inviteCode, c: '3', s: '1', ...more });
  return `/join/${encodeURIComponent(from.replaceAll(' ', '_'))}?${query}`;
}

export const sampleMails = (): Message[] => {
  const mails: [to: string, text: string, parameters: Record<string, string>][] = [
    [
      'old.friend@friends.example',
      'Travel with us at staff prices. (This invitation has run out.)',
      { u_code: 'OLD1' },
    ],
    [
      'mia.moreau@friends.example',
      'Create your account to fly on my benefits.',
      { u_code: 'MIA1', traveler_code: '8002' },
    ],
    [
      'anyone who gets the shared link',
      'Travel with us at staff prices.',
      { utm_source: 'app', utm_medium: 'share-link', utm_campaign: 'invite' },
    ],
    [
      'leo.moreau@friends.example',
      'Travel with us at staff prices, with $25 for your first hotel.',
      { u_code: 'LEO1', promo_code: 'WELCOME25' },
    ],
  ];
  return mails.map(([to, text, parameters]) => ({
    kind: 'mail',
    to,
    subject: 'Inês Moreau invites you to ORVO Travel',
    text,
    link: invitationLink('Inês Moreau', INES_CODE, parameters),
    sent: new Date(),
  }));
};
