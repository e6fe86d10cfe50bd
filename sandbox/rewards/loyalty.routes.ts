import type { Routes } from '../feature.ts';
import { fields, filled } from '../server/fields.ts';

export const loyalty: Routes = (api) => {
  api.get('/api/v1/members/savings.json', () => ({ savings: '$1284.00' }));

  api.get('/api/v1/member_loyalty/index', (request) => {
    const { userCurrency } = fields(request.query, { userCurrency: filled });
    return {
      summary: {
        user_currency: userCurrency,
        current_level: 2,
        next_level: 3,
        next_tier_reward: 25,
        current_tier_ltv: 500,
        next_tier_ltv: 250,
        next_tier_current_ltv: 170,
        next_tier_gap_ltv: 80,
        hotel_ltv: 670,
      },
    };
  });
};
