/*
 * Turns the payment details of a request into the type and last digits of a card, or throws a
 * refusal. A flag in the request decides whether the card is looked up among those held or checked
 * as a typed number.
 */
import { boolean, fields, filled, matching, oneOf } from '../server/fields.ts';
import { refused } from '../server/refusal.ts';
import { expiryOf, hasCheckDigit, isOver } from './card-rules.ts';
import { cardTypes, type StoredCard } from './stored-cards.ts';

const form = {
  cc_number: matching(/^\d{13,19}$/),
  cc_type: oneOf(...cardTypes),
  first_name: filled,
  last_name: filled,
  expiration_month: matching(/^(0[1-9]|1[0-2])$/),
  expiration_year: matching(/^(20)?\d\d$/),
  security_code: matching(/^\d{3,4}$/),
};

export const invalidPayment = (reason: string) => refused('INVALID_PAYMENT', reason);

/** What is known of a card before it is charged. Neither its number nor its code is kept. */
export function chargedCard(info: object, heldCards: readonly StoredCard[]) {
  // The flag is read first and alone, because `cc_number` holds a token in one case and digits in
  // the other, so the two need different checks.
  const { is_worldpay_token } = fields(info, { is_worldpay_token: boolean });
  return is_worldpay_token ? storedCard(info, heldCards) : typedCard(info);
}

function storedCard(info: object, held: readonly StoredCard[]) {
  const { cc_number } = fields(info, { cc_number: filled });
  const card = held.find(({ token }) => token === cc_number);
  if (!card) throw refused('INVALID_CC_TOKEN', 'There is no such card any more.');
  if (isOver(card.expiration_date)) throw invalidPayment('This card has expired.');
  // A stored card has just its last digits as `card_number`, so there is nothing to cut off here.
  return { type: card.payment_method_id, lastDigits: card.card_number };
}

function typedCard(info: object) {
  const card = fields(info, form);
  if (!hasCheckDigit(card.cc_number)) throw invalidPayment('There is no such card.');
  // Month "07" with year "29" or "2029" becomes "2029-07" before it is compared.
  if (isOver(expiryOf(card))) throw invalidPayment('This card has expired.');
  return { type: card.cc_type, lastDigits: card.cc_number.slice(-4) };
}
