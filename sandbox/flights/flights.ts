import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { AllBenefits } from './benefits.ts';
import { searchForm } from './search-form.routes.ts';

/** Which flights there are, who may fly on them, and what is asked of them. */
export class Flights implements Feature {
  readonly routes = [searchForm];
  readonly benefits: AllBenefits;

  constructor({ members }: Account) {
    this.benefits = new AllBenefits(members);
  }
}
