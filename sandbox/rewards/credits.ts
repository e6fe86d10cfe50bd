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

/** What was earned so long ago is valid for a year. */
const earned = (dollars: number, daysAgo = 0): Movement => ({
  amount: dollars.toFixed(2),
  expiration_date: day(365 - daysAgo),
  time_updated: moment(-daysAgo),
});

/** Hotel credits. */
export class Credits {
  private readonly movements = new Map<Member, readonly Movement[]>();
  private readonly redeemed = new Map<Member, readonly string[]>();

  constructor({ sample }: Members) {
    const { ordinary, paysInEuros, paysInPesos, testsFeatures, paysInEurosByVisa, livesAbroad } = sample;
    const spent = { amount: '-25.00', expiration_date: '', time_updated: moment(-20) };
    this.movements.set(ordinary, [spent, earned(100, 100), earned(50, 300)]);
    this.movements.set(paysInEuros, [earned(100, 40)]);
    this.movements.set(paysInPesos, [earned(75, 60)]);
    this.movements.set(testsFeatures, [earned(50, 10)]);
    this.movements.set(paysInEurosByVisa, [earned(61.37, 30)]);
    this.movements.set(livesAbroad, [earned(5000, 5)]);
  }

  /** The last movement first. */
  history(member: Member): readonly Movement[] {
    return this.movements.get(member) ?? [];
  }

  /** In US dollars. */
  balance(member: Member): number {
    const cents = this.history(member).reduce((sum, { amount }) => sum + Math.round(100 * Number(amount)), 0);
    return cents / 100;
  }

  spend(member: Member, dollars: number): void {
    const spent = { amount: (-dollars).toFixed(2), expiration_date: '', time_updated: moment(0) };
    this.movements.set(member, [spent, ...this.history(member)]);
  }

  redeem(member: Member, code: string): void {
    const dollars = promotionCodes.get(code);
    const used = this.redeemed.get(member) ?? [];
    if (!dollars) throw new Refusal({ message: 'This code is not valid.' });
    if (used.includes(code)) throw new Refusal({ message: 'You have used this code already.' });
    this.redeemed.set(member, [...used, code]);
    this.movements.set(member, [earned(dollars), ...this.history(member)]);
  }
}
