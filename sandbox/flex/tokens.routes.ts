/*
 * Tells a member's count of tokens and adds bought ones to it, both in the `flex.tokens` of the
 * world.
 */
import type { Routes } from '../feature.ts';
import { chargedCard } from '../payments/charged-card.ts';
import { fields, number, record } from '../server/fields.ts';

export const tokens: Routes = (api) => {
  api.get('/api/v1/flm_tokens', ({ session: { member }, world: { flex } }) => ({
    total_tokens: flex.tokens.get(member) ?? 0,
  }));

  api.post('/api/v1/flm_tokens', ({ body, session: { member }, world: { flex, payments } }) => {
    const { number_of_tokens, payment } = fields(body, { number_of_tokens: number, payment: record });
    const { card_number: cc_number, card_type: cc_type, ccv: security_code } = payment;
    // Stands before the count is raised, so that no tokens are added if it throws. The renamed
    // fields follow the spread and win over equal names in it.
    chargedCard({ ...payment, cc_number, cc_type, security_code }, payments.cards.of(member));
    flex.tokens.set(member, (flex.tokens.get(member) ?? 0) + number_of_tokens);
    return {};
  });
};
