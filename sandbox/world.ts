/*
 * Builds the features of the sandbox and hands them out as one list. Fields are set from top to
 * bottom, so `core` must come before `account`, and `account` before the features that take it;
 * placed above, they would get undefined.
 */
import { Account } from './account/account.ts';
import { Cars } from './cars/cars.ts';
import { Core } from './core/core.ts';
import { Cruises } from './cruises/cruises.ts';
import type { Feature } from './feature.ts';
import { Flex } from './flex/flex.ts';
import { Flights } from './flights/flights.ts';
import { Home } from './home/home.ts';
import { Hotels } from './hotels/hotels.ts';
import { Maps } from './maps/maps.ts';
import { Payments } from './payments/payments.ts';
import { Profile } from './profile/profile.ts';
import { Rewards } from './rewards/rewards.ts';
import { SearchInputs } from './search-inputs/search-inputs.ts';
import { Trips } from './trips/trips.ts';
import { Watchlist } from './watchlist/watchlist.ts';

/** Everything that the sandbox plays and remembers, the same at every start: one line a feature. */
export class World {
  readonly core = new Core();
  readonly account = new Account(this.core);
  readonly cars = new Cars();
  readonly cruises = new Cruises();
  readonly flex = new Flex();
  readonly flights = new Flights(this.account);
  readonly hotels = new Hotels();
  readonly home = new Home(this.account);
  readonly payments = new Payments(this.account);
  readonly profile = new Profile(this.account);
  readonly rewards = new Rewards(this.core, this.account);
  readonly searchInputs = new SearchInputs();
  readonly trips = new Trips(this.core, this.account);
  readonly maps = new Maps();
  readonly watchlist = new Watchlist(this.account);

  /**
   * Reads the object's own fields in the order of their declaration, so a new feature needs no
   * more than a field here, and a field that is no feature would end up in the list too. The
   * getter itself sits on the prototype and is not among them.
   */
  get features(): Feature[] {
    return Object.values(this);
  }
}
