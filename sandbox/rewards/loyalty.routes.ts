import { fromDollars } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';
import { fields, filled } from '../server/fields.ts';

/** Dollars for hotels that lead to the next level, and what it brings. */
const LEVEL = 250;
const DEPOSIT = 25;

export const loyalty: Routes = (api) => {
  api.get('/api/v1/members/savings.json', () => ({ savings: '$1,284.00' }));

  api.get('/api/v1/member_loyalty/index', ({ query, session: { member } }) => {
    const { userCurrency } = fields(query, { userCurrency: filled });
    const spent = member.record.total_spent;
    const level = Math.floor(spent / LEVEL);
    const reached = spent % LEVEL;
    const amount = (dollars: number) => fromDollars(dollars, userCurrency);
    return {
      summary: {
        user_currency: userCurrency,
        current_level: level,
        next_level: level + 1,
        next_tier_reward: amount(DEPOSIT),
        current_tier_ltv: amount(level * LEVEL),
        next_tier_ltv: amount(LEVEL),
        next_tier_current_ltv: amount(reached),
        next_tier_gap_ltv: amount(LEVEL - reached),
        hotel_ltv: amount(spent),
      },
    };
  });
};
