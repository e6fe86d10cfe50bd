/*
 * Lets members list, add, change, prefer and remove their stored cards. The handlers take the
 * member from the session, check the input with `fields` and leave the work to `payments.cards`.
 * Adding and changing share `form` and `detailsOf`, so both refuse an expired card.
 */
import type { Routes } from '../feature.ts';
import { readJson } from '../server/bodies.ts';
import { boolean, fields, filled, matching, oneOf, text, type Fields } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { expiryOf, hasCheckDigit, isOver } from './card-rules.ts';
import { cardTypes, type CardDetails } from './stored-cards.ts';

/**
 * What adding and changing have in common. Number and code follow different rules in the two, so
 * each handler adds its own.
 */
const form = {
  first_name: filled,
  last_name: filled,
  address: filled,
  city: filled,
  state: text,
  country: matching(/^[A-Z]{2}$/),
  zip: text,
  expiration_month: matching(/^(0[1-9]|1[0-2])$/),
  expiration_year: matching(/^(20)?\d\d$/),
  cc_type: oneOf(...cardTypes),
  is_business: boolean,
};

export const storedCards: Routes = (api) => {
  api.get('/profile/payment_methods.json', ({ query, session: { member }, world: { payments } }) => {
    // The flag must be given, as the word "true" or "false"; "false" leaves out the business
    // cards.
    const { include_business_cards } = fields(query, { include_business_cards: oneOf('true', 'false') });
    return payments.cards
      .of(member)
      .filter(({ is_business }) => include_business_cards === 'true' || !is_business);
  });

  api.post('/profile/payment_methods.json', ({ body, session: { member }, world: { payments } }) => {
    const card = fields(body, {
      ...form,
      cc_number: matching(/^\d{13,19}$/),
      ccv: matching(/^\d{3,4}$/),
    });
    // 4111111111111111 adds up to 30 and passes; with a 2 at its end the sum is 31 and it is
    // refused.
    if (!hasCheckDigit(card.cc_number)) throw invalid('the number does not exist.');
    // `detailsOf` runs before `add` is called, so an expired card is refused before anything is
    // stored.
    payments.cards.add(member, card.cc_type, card.cc_number, detailsOf(card), {
      isBusiness: card.is_business,
    });
    return {};
  });

  // The number is not known to who changes a card: the token stands in its place.
  api.put('/profile/payment_methods/token.json', ({ body, session: { member }, world: { payments } }) => {
    const card = fields(body, { ...form, token: filled, cc_number: filled, ccv: oneOf('') });
    // The request names the token twice, and both must agree, as no new number can be given here.
    if (card.cc_number !== card.token) throw invalid('the token is not that of the card.');
    payments.cards.change(member, card.token, detailsOf(card));
    return {};
  });

  api.patch('/profile/payment_methods.json', ({ body, session: { member }, world: { payments } }) => {
    payments.cards.prefer(member, fields(body, { token: filled }).token);
    return {};
  });

  // Fastify keeps parsers within the plugin that sets them, so removing them here leaves the other
  // routes as they are.
  api.register(async (anyType) => {
    // The body is JSON, whatever the request calls it.
    anyType.removeAllContentTypeParsers();
    anyType.addContentTypeParser('*', { parseAs: 'string' }, readJson);
    anyType.delete('/profile/payment_methods.json', ({ body, session: { member }, world: { payments } }) => {
      payments.cards.remove(member, fields(body, { token: filled }).token);
      return {};
    });
  });
};

/**
 * Only builds the refusal; the callers throw it.
 */
const invalid = (reason: string) =>
  new Refusal({ error_code: 'InvalidCard', error_description: `Invalid payment details: ${reason}` });

/**
 * Picks the fields one by one, so that number, code and token do not slip into the stored details.
 */
function detailsOf(card: Fields<typeof form>): CardDetails {
  const { first_name, last_name, address, city, state, country, zip } = card;
  const expiration_date = expiryOf(card);
  if (isOver(expiration_date)) throw invalid('the card has expired.');
  return { first_name, last_name, address, city, state, country, zip, expiration_date };
}
