import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { authorizations } from './authorizations.routes.ts';
import { Authorizations } from './authorizations.ts';
import { AllBenefits } from './benefits.ts';
import { goodLoads } from './good-loads.routes.ts';
import { searchForm } from './search-form.routes.ts';
import { Seats } from './seats.ts';

/** Which flights there are, who may fly on them, and what is asked of them. */
export class Flights implements Feature {
  readonly routes = [authorizations, goodLoads, searchForm];
  readonly authorizations: Authorizations;
  readonly benefits: AllBenefits;
  readonly seats = new Seats();

  constructor({ members }: Account) {
    this.authorizations = new Authorizations(members.sample);
    this.benefits = new AllBenefits(members.sample);
  }
}
