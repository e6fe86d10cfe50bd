/*
 * Sells a gift card: the order and the billing details are checked, the card is looked up, and
 * only then is a code made and sent out. Two mails go to the outbox, a receipt for the payer and
 * the code for the recipient. Because the refusals come before the sale, a refused order leaves
 * neither a code nor a mail.
 */
import type { FastifyError } from 'fastify';
import { nameOf } from '../account/member.ts';
import { money } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';
import { chargedCard } from '../payments/charged-card.ts';
import { breakConnection } from '../server/faults.ts';
import { boolean, email, fields, filled, matching, oneOf, optional, record, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

/** What becomes of an order, by a word in the name of the recipient. */
export const outcomes = {
  Badcard: 'the card is refused',
  Unsold: 'nothing is sold, and nobody says why',
  Lost: 'sold, but the answer gets lost',
};

/**
 * The amount must be text: '150' passes, the number 150 does not.
 */
const order = {
  count: oneOf(1),
  first_name: filled,
  last_name: oneOf(''),
  message: text,
  email,
  amount: oneOf('50', '100', '150', '200', '250', '300'),
  billing_info: record,
  type: oneOf('[Profile Actions] Create Virtual Gift Card'),
};

const billing = {
  address: filled,
  city: filled,
  state: text,
  country: matching(/^[A-Z]{2}$/),
  zip_code: text,
  email,
  token: filled,
  is_worldpay_token: boolean,
  is_paypal_token: oneOf(false),
};

/** Other endpoints call the reason of a refusal `error_description`. */
function tellAsMessage(error: FastifyError | Refusal): never {
  // Thrown again, the error goes on to Fastify's next error handler unchanged.
  if (!(error instanceof Refusal) || typeof error.body === 'string') throw error;
  // A message that is already there wins; other keys of the body are dropped.
  const { message = error.body['error_description'] } = error.body;
  throw new Refusal({ message }, error.status);
}

export const giftCards: Routes = (api) => {
  api.post('/api/v1/gift_cards/create', { errorHandler: tellAsMessage }, (request, reply) => {
    const { body, session, world } = request;
    const { first_name: recipient, message, email: to, amount, billing_info } = fields(body, order);
    const payer = fields(billing_info, billing);
    // `token` holds the token of a stored card or the typed number itself, so it replaces the
    // `cc_number` that was sent. That one is checked afterwards.
    const { lastDigits } = chargedCard(
      { ...billing_info, cc_number: payer.token },
      world.payments.cards.of(session.member),
    );
    // Only of a stored card they are known.
    fields(billing_info, { cc_number: payer.is_worldpay_token ? oneOf(lastDigits) : optional(oneOf('')) });

    // Whole words count, in this spelling: "Rui Badcard Moreau" is refused, "Badcards" is not.
    const words = recipient.split(/\s+/);
    if (words.includes('Badcard')) {
      throw new Refusal({ message: 'Your card was refused. Please use another one.' });
    }
    if (words.includes('Unsold')) return { success: false };

    const { outbox } = world.core;
    const value = money(Number(amount), 'USD');
    // From here on the code can be redeemed, whatever becomes of the answer.
    const code = world.rewards.credits.sell(Number(amount));
    outbox.send({
      kind: 'mail',
      to: payer.email,
      subject: `Your gift card for ${recipient}`,
      text: `Charged: ${value} (the card that ends in ${lastDigits})`,
    });
    // An empty message is filtered out, so the text then starts with the value.
    outbox.send({
      kind: 'mail',
      to,
      subject: `${nameOf(session.member)} has sent you a gift card`,
      text: [message, `${value} for your next hotels`].filter(Boolean).join('\n'),
      code,
      link: `/profile/hotel_credits?cc=${code}`,
    });
    if (!words.includes('Lost')) return { success: true };
    breakConnection(request);
    // Tells Fastify that it must not send an answer of its own.
    return reply.hijack();
  });
};
