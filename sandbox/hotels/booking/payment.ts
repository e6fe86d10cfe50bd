/*
 * Reads from a booking's payment fields how it is paid: over time by an approval, or by a typed or
 * stored card. Ways that do not suit the rate or currency are refused here, while the amount of an
 * approval and its single use are checked by Bookings.
 */
import { chargedCard, invalidPayment } from '../../payments/charged-card.ts';
import type { StoredCard } from '../../payments/stored-cards.ts';
import { boolean, fields, matching, number } from '../../server/fields.ts';
import type { Offer } from '../rooms/offer.ts';
import type { OfferedRoom } from '../rooms/rooms.ts';

/**
 * The phone number needs digits in all three parts, as in '1|617|5550101'; '||' is refused.
 */
const common = {
  credit_applied: number,
  phone_number: matching(/^\d+\|\d+\|\d+$/),
  is_affirm_token: boolean,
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
  /** "VISA", or "Affirm" without digits. */
  type: string;
  /**
   * Empty for pay over time.
   */
  lastDigits: string;
  creditInDollars: number;
  /**
   * Present only for pay over time.
   */
  approval?: Approval;
}

const brands = { amex: 'AMEX', visa: 'VISA', mc: 'MASTERCARD', disc: 'DISCOVER', diners: 'DINERS' };

export function paymentOf(
  info: Record<string, unknown>,
  { currency }: Offer,
  room: OfferedRoom,
  heldCards: readonly StoredCard[],
): Payment {
  const { credit_applied: creditInDollars, is_affirm_token } = fields(info, common);
  if (is_affirm_token) {
    if (room.payment_date !== 'now') throw invalidPayment('The hotel wants a card.');
    const { affirm_token: token } = fields(info, { affirm_token: matching(/^AFF_\d+_[A-Z]{3}_\d+$/) });
    // AFF_47200_USD_4 gives 47200 cents in USD; the pattern above ensures that both parts exist.
    const [, cents, approved] = token.split('_');
    const approval = { token, cents: Number(cents), currency: approved };
    return { means: 'over time', type: 'Affirm', lastDigits: '', creditInDollars, approval };
  }
  // The hotel, or another site, charges the card itself.
  const needsNumber = room.payment_date !== 'now' || room.room_id.startsWith('027');
  // A stored card comes as a token, which has no number to pass on.
  if (needsNumber && info['is_worldpay_token']) throw invalidPayment('This rate needs the number.');
  const { type, lastDigits } = chargedCard(info, heldCards);
  if (type === 'amex' && currency !== 'USD') throw invalidPayment('This card pays in US dollars alone.');
  return { means: `the card that ends in ${lastDigits}`, type: brands[type], lastDigits, creditInDollars };
}
