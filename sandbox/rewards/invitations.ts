import { randomUUID } from 'node:crypto';
import { nameOf, type Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import type { Outbox } from '../core/outbox.ts';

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
/** What the friend gets for the first hotel. */
export const WELCOME = 25;

/** Stands in the links with which a member invites others. */
export const inviteCode = ({ record }: Member) => `ORVO${record.member.id}`;

type Sample = [alias: string, status: Invitation['status'], more?: Partial<Invitation>];

/** With one more, they begin a second page of the list. */
const fullPage = (name: string, status: Invitation['status'], more?: Partial<Invitation>) =>
  Array.from({ length: 50 }, (_, index): Sample => [`${name} ${index + 1}`, status, more]);

const sampleInvitations = (from: Member): Invitation[] => {
  const samples: Sample[] = [
    ['Bruno Teal', 'rewarded', { amount: REWARD }],
    ['Cleo Marsh', 'rewarded'],
    ['Adaeze Okonkwo-Lindqvist', 'rewarded', { amount: REWARD }],
    ...fullPage('Colleague', 'rewarded', { amount: REWARD }),
    ['Rui Moreau', 'confirmed', { email: 'rui@friends.example' }],
    ['Dana Frost', 'suspicious'],
    ['Leo Moreau', 'pending', { uniqueCode: 'LEO1' }],
    ['Mia Moreau', 'pending', { uniqueCode: 'MIA1' }],
    ['Old Friend', 'pending', { uniqueCode: 'OLD1', expired: true }],
    ['Enzo Pike', 'invalid'],
    ...fullPage('Friend', 'pending'),
  ];
  return samples.map(([alias, status, more]) => ({
    inviteCode: inviteCode(from),
    alias,
    email: `${alias.toLowerCase().replace(' ', '.')}@friends.example`,
    status,
    expired: false,
    ...more,
  }));
};

/** Path and query on the web site. The app reads the name of the member who invites from the path. */
export function invitationLink(from: Member, more: Record<string, string>): string {
  const query = new URLSearchParams({ invite_code: inviteCode(from), c: '3', s: '1', ...more });
  return `/join/${encodeURIComponent(nameOf(from).replaceAll(' ', '_'))}?${query}`;
}

const sampleMails: [to: string, text: string, parameters: Record<string, string>][] = [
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
    `Travel with us at staff prices, with $${WELCOME} for your first hotel.`,
    { u_code: 'LEO1', promo_code: 'WELCOME25' },
  ],
];

export class Invitations {
  readonly all: Invitation[];

  constructor({ sample }: Members, outbox: Outbox) {
    this.all = sampleInvitations(sample.ordinary);
    for (const [to, text, parameters] of sampleMails) {
      const subject = `${nameOf(sample.ordinary)} invites you to ORVO Travel`;
      outbox.send({ kind: 'mail', to, subject, text, link: invitationLink(sample.ordinary, parameters) });
    }
  }

  /** By the code of a link that was sent to one address. */
  find(uniqueCode = ''): Invitation | undefined {
    return this.all.find((invitation) => uniqueCode && invitation.uniqueCode === uniqueCode);
  }

  sentBy(member: Member): Invitation[] {
    return this.all.filter((invitation) => invitation.inviteCode === inviteCode(member));
  }

  /** Gives its unique code. */
  add(from: Member, alias: string, email: string): string {
    const uniqueCode = randomUUID();
    const invitation = { alias, email, status: 'pending', uniqueCode, expired: false } as const;
    this.all.push({ inviteCode: inviteCode(from), ...invitation });
    return uniqueCode;
  }

  /** Somebody registers. Tells whether they have proved to own the address: by the link that was sent to it. */
  accept(email: string, inviteCode?: string, uniqueCode?: string): boolean {
    const personal = this.find(uniqueCode);
    if (personal) personal.status = 'confirmed';
    else if (inviteCode) this.all.push({ inviteCode, alias: '', email, status: 'confirmed', expired: false });
    return personal?.email === email.toLowerCase();
  }
}
