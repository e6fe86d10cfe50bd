/*
 * Answers requests about a member's hotel credits: the balance with its next expiry, the
 * movements, and the redeeming of codes. The sums are kept in US dollars; `display_amount` and
 * `expiration_credit` are converted to the currency in the member's record, while `credit` stays
 * in dollars.
 */
import { fromDollars, signOf } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { fields, filled } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { promotionCodes } from './credits.ts';

export const credits: Routes = (api) => {
  api.get('/api/v1/members/credits.json', ({ session: { member }, world: { rewards } }) => {
    const credit = rewards.credits.balance(member);
    // With nothing left to lose, the date is an empty string and the dollars are 0.
    const { date, dollars } = rewards.credits.nextExpiry(member);
    const { currency } = member.record.member;
    return {
      display_amount: fromDollars(credit, currency),
      display_unit: signOf(currency),
      credit,
      expiration: date,
      expiration_credit: fromDollars(dollars, currency),
    };
  });

  api.get('/api/v1/member_credits/index', ({ session: { member }, world: { rewards } }) => ({
    credits: rewards.credits.history(member),
  }));

  api.get('/api/v1/valid_signup_credits_promotion_code/:code', open, ({ params }) => {
    const { code } = params as { code: string };
    // Looks among the promotion codes alone and uses nothing up, so the code can still be redeemed
    // afterwards.
    if (!promotionCodes.has(code)) throw new Refusal({ message: 'This code is not valid.' }, 404);
    return {};
  });

  api.post('/api/v1/credits_promotion_code', ({ body, session: { member }, world: { rewards } }) => {
    rewards.credits.redeem(member, fields(body, { code: filled }).code);
    return { success: true };
  });
};
