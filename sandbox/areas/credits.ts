import { open } from '../server/authorization.ts';
import { fields, filled } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { promotionCodes } from '../world/invitations.ts';
import type { Area } from './area.ts';

export const credits: Area = (api) => {
  api.get('/api/v1/members/credits.json', (request) => {
    const { credits } = request.session.member;
    return { display_amount: credits, display_unit: '$', credit: credits };
  });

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
    if (member.redeemedCodes.includes(code))
      throw new Refusal({ message: 'You have used this code already.' });
    member.redeemedCodes.push(code);
    member.credits += amount;
    return { success: true };
  });
};
