import { randomBytes } from 'node:crypto';
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day, moment } from '../core/days.ts';
import { Refusal } from '../server/refusal.ts';

interface Movement {
  /** US dollars, below 0 when spent: "-10.50". */
  amount: string;
  /** Of what was earned: "YYYY-MM-DD". */
  expiration_date: string;
  time_updated: string;
}

/** US dollars of a promotion code. */
export const promotionCodes = new Map([
  ['WELCOME25', 25],
  ['SUMMER10', 10],
]);

const centsOf = ({ amount }: Movement) => Math.round(100 * Number(amount));

/** What was earned so long ago is valid for a year. */
const earned = (dollars: number, daysAgo = 0): Movement => ({
  amount: dollars.toFixed(2),
  expiration_date: day(365 - daysAgo),
  time_updated: moment(-daysAgo),
});

/** Hotel credits. */
export class Credits {
  private readonly movements = new Map<Member, readonly Movement[]>();
  /** US dollars of the gift cards that were sold, by their codes. */
  private readonly giftCards = new Map<string, number>();
  private readonly redeemed = new Set<string>();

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
    return this.history(member).reduce((cents, movement) => cents + centsOf(movement), 0) / 100;
  }

  /** What is lost next unless it is spent. The credits that expire first are spent first. */
  nextExpiry(member: Member) {
    // What was spent has no date and comes first: where the sum rises above 0, something is left.
    const movements = this.history(member).toSorted((a, b) =>
      a.expiration_date.localeCompare(b.expiration_date),
    );
    let cents = 0;
    for (const [index, movement] of movements.entries()) {
      cents += centsOf(movement);
      const date = movement.expiration_date;
      if (cents > 0 && date !== movements[index + 1]?.expiration_date) return { date, dollars: cents / 100 };
    }
    return { date: '', dollars: 0 };
  }

  earn(member: Member, dollars: number): void {
    this.movements.set(member, [earned(dollars), ...this.history(member)]);
  }

  spend(member: Member, dollars: number): void {
    const spent = { amount: (-dollars).toFixed(2), expiration_date: '', time_updated: moment(0) };
    this.movements.set(member, [spent, ...this.history(member)]);
  }

  /** Makes the code of a gift card. */
  sell(dollars: number): string {
    const code = `GIFT${randomBytes(5).toString('hex').toUpperCase()}`;
    this.giftCards.set(code, dollars);
    return code;
  }

  /** Each member may use a promotion code once, but only the first one the code of a gift card. */
  redeem(member: Member, code: string): void {
    const gift = this.giftCards.get(code);
    const dollars = gift ?? promotionCodes.get(code);
    if (!dollars) throw new Refusal({ message: 'This code is not valid.' });
    const use = gift ? code : `${code} ${member.record.member.id}`;
    if (this.redeemed.has(use)) {
      throw new Refusal({
        message: gift ? 'This gift card has been used already.' : 'You have used this code already.',
      });
    }
    this.redeemed.add(use);
    this.earn(member, dollars);
  }
}
