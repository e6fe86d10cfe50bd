/*
 * Checks the card fields of a payment and gives back just the last four digits. The checks run
 * from the kind of card to its number, expiry, code and holder, and the first that fails names the
 * error.
 */
import { hasCheckDigit, isOver } from '../../payments/card-rules.ts';
import { fields, matching, oneOf, text } from '../../server/fields.ts';
import { insist } from './refuse.ts';

/** How a booking page calls each kind of card, and how its numbers look. */
const kinds = {
  visa: { code: 'V', number: /^4\d{15}$/ },
  mc: { code: 'M', number: /^(5[1-5]|2[2-7])\d{14}$/ },
  amex: { code: 'A', number: /^3[47]\d{13}$/ },
  disc: { code: 'D', number: /^6\d{15}$/ },
  diners: { code: 'DC', number: /^3[068]\d{12}$/ },
} as const;

const form = {
  cc_type: oneOf(...(Object.keys(kinds) as (keyof typeof kinds)[])),
  first_name: text,
  last_name: text,
  cc_number: matching(/^\d+$/),
  month: text,
  year: text,
  security_code: text,
};

/** The last digits of a card that can be charged. */
export function checkedCard(pay: unknown, accepted: readonly { code: string }[]): string {
  const card = fields(pay, form);
  // The form admits only the keys of kinds as cc_type, so this lookup finds an entry.
  const { code, number } = kinds[card.cc_type];
  insist(
    accepted.some((kind) => kind.code === code),
    'InvalidCCType',
  );
  // Comes before the look of the number: a mistyped digit is InvalidCCNum, while a sound Visa
  // number sent as mc is CreditCardWrong.
  insist(hasCheckDigit(card.cc_number), 'InvalidCCNum');
  insist(number.test(card.cc_number), 'CreditCardWrong');
  insist(/^(0[1-9]|1[0-2])$/.test(card.month) && /^\d{4}$/.test(card.year), 'InvalidCCExpDate');
  insist(!isOver(`${card.year}-${card.month}`), 'CCExp');
  insist((card.cc_type === 'amex' ? /^\d{4}$/ : /^\d{3}$/).test(card.security_code), 'InvalidCCCode');
  insist(card.first_name.trim() && card.last_name.trim(), 'MissingInformationError');
  return card.cc_number.slice(-4);
}
