import type { Member } from '../../account/member.ts';
import { expiryOf, hasCheckDigit, isOver } from '../../payments/card-rules.ts';
import { cardTypes, type StoredCards } from '../../payments/stored-cards.ts';
import { boolean, fields, filled, matching, number, oneOf } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import type { OfferedRoom } from '../rooms/rooms.ts';

const refused = (error_description: string) =>
  new Refusal({ error_code: 'INVALID_PAYMENT', error_description });

const common = {
  credit_applied: number,
  phone_number: matching(/^\d+\|\d+\|\d+$/),
  is_affirm_token: boolean,
};
const typedCard = {
  cc_type: oneOf(...cardTypes),
  first_name: filled,
  last_name: filled,
  expiration_month: matching(/^(0[1-9]|1[0-2])$/),
  expiration_year: matching(/^(20)?\d\d$/),
  security_code: matching(/^\d{3,4}$/),
};

/** What the provider of pay over time stands for. */
export interface Approval {
  token: string;
  cents: number;
  currency: string;
}

/** How a booking is paid. */
export interface Payment {
  /** In words for the mail. */
  means: string;
  creditInDollars: number;
  approval?: Approval;
}

/** Checks what is known before the card is charged. Neither its number nor its code is kept. */
export function paymentOf(
  info: Record<string, unknown>,
  member: Member,
  cards: StoredCards,
  { room_id, payment_date }: OfferedRoom,
): Payment {
  const { credit_applied: creditInDollars, is_affirm_token } = fields(info, common);
  if (is_affirm_token) {
    const { affirm_token: token } = fields(info, { affirm_token: matching(/^AFF_\d+_[A-Z]{3}_\d+$/) });
    const [, cents, currency] = token.split('_');
    return { means: 'over time', creditInDollars, approval: { token, cents: Number(cents), currency } };
  }
  const { cc_number, is_worldpay_token } = fields(info, { cc_number: filled, is_worldpay_token: boolean });
  if (is_worldpay_token) {
    // The hotel, or another site, charges the card itself.
    if (payment_date !== 'now' || room_id.startsWith('027')) throw refused('This rate needs the number.');
    const card = cards.of(member).find(({ token }) => token === cc_number);
    if (!card || isOver(card.expiration_date)) {
      throw new Refusal({ error_code: 'INVALID_CC_TOKEN', error_description: 'This card is not valid.' });
    }
    return { means: meansOf(card.card_number), creditInDollars };
  }
  const card = fields(info, typedCard);
  if (!/^\d{13,19}$/.test(cc_number) || !hasCheckDigit(cc_number)) throw refused('There is no such card.');
  if (isOver(expiryOf(card))) throw refused('This card has expired.');
  return { means: meansOf(cc_number.slice(-4)), creditInDollars };
}

const meansOf = (lastDigits: string) => `the card that ends in ${lastDigits}`;
