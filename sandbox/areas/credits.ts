import { open } from '../server/authorization.ts';
import { fields, filled } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { promotionCodes } from '../world/invitations.ts';
import { addCredit } from '../world/members.ts';
import type { Area } from './area.ts';

export const credits: Area = (api) => {
  api.get('/api/v1/members/credits.json', ({ session: { member } }) => ({
    display_amount: member.credits,
    display_unit: '$',
    credit: member.credits,
  }));

  api.get('/api/v1/member_credits/index', ({ session: { member } }) => ({ credits: member.creditHistory }));

  api.get('/api/v1/valid_signup_credits_promotion_code/:code', open, (request) => {
    const { code } = request.params as { code: string };
    if (!promotionCodes.has(code)) throw new Refusal({ message: 'This code is not valid.' }, 404);
    return {};
  });

  api.post('/api/v1/credits_promotion_code', (request) => {
    const { code } = fields(request.body, { code: filled });
    const { member } = request.session;
    const amount = promotionCodes.get(code);
    if (!amount) throw new Refusal({ message: 'This code is not valid.' });
    if (member.redeemedCodes.includes(code)) {
      throw new Refusal({ message: 'You have used this code already.' });
    }
    member.redeemedCodes.push(code);
    addCredit(member, amount);
    return { success: true };
  });
};
