import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { insurance } from './insurance.routes.ts';
import { payOverTime } from './pay-over-time.routes.ts';
import { storedCards } from './stored-cards.routes.ts';
import { StoredCards } from './stored-cards.ts';

/** What members pay with, and the protection that they buy with a trip. */
export class Payments implements Feature {
  readonly routes = [insurance, payOverTime, storedCards];
  readonly cards: StoredCards;

  constructor({ members }: Account) {
    this.cards = new StoredCards(members);
  }
}
