import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day, moment } from '../core/days.ts';
import { Refusal } from '../server/refusal.ts';

interface Movement {
  /** US dollars, below 0 when spent: "-10.50". */
  amount: string;
  expiration_date: string;
  time_updated: string;
}

/** US dollars of a promotion code. */
export const promotionCodes = new Map([
  ['WELCOME25', 25],
  ['SUMMER10', 10],
]);

/** Hotel credits. */
export class Credits {
  private readonly movements = new Map<Member, readonly Movement[]>();
  private readonly redeemed = new Map<Member, readonly string[]>();

  constructor({ sample }: Members) {
    this.movements.set(sample.ordinary, [
      { amount: '-25.00', expiration_date: '', time_updated: moment(-20) },
      { amount: '100.00', expiration_date: day(265), time_updated: moment(-100) },
      { amount: '50.00', expiration_date: day(65), time_updated: moment(-300) },
    ]);
  }

  /** The last movement first. */
  history(member: Member): readonly Movement[] {
    return this.movements.get(member) ?? [];
  }

  /** In US dollars. */
  balance(member: Member): number {
    return this.history(member).reduce((sum, { amount }) => sum + Number(amount), 0);
  }

  /** What a promotion code is worth is valid for a year. */
  redeem(member: Member, code: string): void {
    const dollars = promotionCodes.get(code);
    const used = this.redeemed.get(member) ?? [];
    if (!dollars) throw new Refusal({ message: 'This code is not valid.' });
    if (used.includes(code)) throw new Refusal({ message: 'You have used this code already.' });
    this.redeemed.set(member, [...used, code]);
    const movement = { amount: dollars.toFixed(2), expiration_date: day(365), time_updated: moment(0) };
    this.movements.set(member, [movement, ...this.history(member)]);
  }
}
