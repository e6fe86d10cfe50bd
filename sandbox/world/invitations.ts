import type { Message } from './world.ts';

/** Codes that members share. A code that is not here has run out. */
export const inviteCodes = new Map([
  ['INES26', 'open'],
  ['CLOSED', 'switched off'],
]);

/** Invitations to one address, by their unique code. */
export const personalInvitations = new Map([
  ['LEO1', { email: 'leo.moreau@friends.example', open: true }],
  ['MIA1', { email: 'mia.moreau@friends.example', open: true }],
  ['OLD1', { email: 'old.friend@friends.example', open: false }],
]);

/** Travelers of a member who get an account of their own, by the code of their link. */
export const travelerCodes = ['TRAVELER1'];

/** US dollars of a promotion code. */
export const promotionCodes = new Map([
  ['WELCOME25', 25],
  ['SUMMER10', 10],
]);

const invitation = (to: string, text: string, query: string): Message => ({
  kind: 'mail',
  to,
  subject: 'Inês Moreau invites you to ORVO Travel',
  text,
  link: `/join/In%C3%AAs_Moreau?invite_code=INES26&c=3&s=1&${query}`,
  sent: new Date(),
});

export const sampleInvitations = (): Message[] => [
  invitation(
    'old.friend@friends.example',
    'Travel with us at staff prices. (This invitation has run out.)',
    'u_code=OLD1',
  ),
  invitation(
    'mia.moreau@friends.example',
    'Create your account to fly on my benefits.',
    'u_code=MIA1&traveler_code=TRAVELER1',
  ),
  invitation(
    'anyone who gets the shared link',
    'Travel with us at staff prices.',
    'utm_source=app&utm_medium=share-link&utm_campaign=invite',
  ),
  invitation(
    'leo.moreau@friends.example',
    'Travel with us at staff prices, with $25 for your first hotel.',
    'u_code=LEO1&promo_code=WELCOME25',
  ),
];
