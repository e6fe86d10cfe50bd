import { expiryOf, hasCheckDigit, isOver } from '../../payments/card-rules.ts';
import { cardTypes, type StoredCard } from '../../payments/stored-cards.ts';
import { boolean, fields, filled, matching, number, oneOf } from '../../server/fields.ts';
import { refused } from '../../server/refusal.ts';
import type { Offer } from '../rooms/offer.ts';
import type { OfferedRoom } from '../rooms/rooms.ts';

const invalid = (reason: string) => refused('INVALID_PAYMENT', reason);

const common = {
  credit_applied: number,
  phone_number: matching(/^\d+\|\d+\|\d+$/),
  is_affirm_token: boolean,
};
const cardForm = {
  cc_number: matching(/^\d{13,19}$/),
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
  { currency }: Offer,
  room: OfferedRoom,
  heldCards: readonly StoredCard[],
): Payment {
  const { credit_applied: creditInDollars, is_affirm_token } = fields(info, common);
  if (is_affirm_token) {
    if (room.payment_date !== 'now') throw invalid('The hotel wants a card.');
    const { affirm_token: token } = fields(info, { affirm_token: matching(/^AFF_\d+_[A-Z]{3}_\d+$/) });
    const [, cents, approved] = token.split('_');
    const approval = { token, cents: Number(cents), currency: approved };
    return { means: 'over time', creditInDollars, approval };
  }
  const { is_worldpay_token } = fields(info, { is_worldpay_token: boolean });
  const { type, lastDigits } = is_worldpay_token ? storedCard(info, room, heldCards) : typedCard(info);
  if (type === 'amex' && currency !== 'USD') throw invalid('This card pays in US dollars alone.');
  return { means: `the card that ends in ${lastDigits}`, creditInDollars };
}

function storedCard(info: object, { room_id, payment_date }: OfferedRoom, held: readonly StoredCard[]) {
  const { cc_number } = fields(info, { cc_number: filled });
  // The hotel, or another site, charges the card itself.
  if (payment_date !== 'now' || room_id.startsWith('027')) throw invalid('This rate needs the number.');
  const card = held.find(({ token }) => token === cc_number);
  if (!card) {
    throw refused('INVALID_CC_TOKEN', 'There is no such card any more.');
  }
  if (isOver(card.expiration_date)) throw invalid('This card has expired.');
  return { type: card.payment_method_id, lastDigits: card.card_number };
}

function typedCard(info: object) {
  const card = fields(info, cardForm);
  if (!hasCheckDigit(card.cc_number)) throw invalid('There is no such card.');
  if (isOver(expiryOf(card))) throw invalid('This card has expired.');
  return { type: card.cc_type, lastDigits: card.cc_number.slice(-4) };
}
