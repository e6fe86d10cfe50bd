/*
 * Gathers the routes of the flight features and the state that they share in one object. Handlers
 * reach that state through the world, as `world.flights.seats`, so a seat taken by one feature is
 * missing for the others as well. Some parts need nothing to start with and are made as fields,
 * the others get the sample members in the constructor.
 */
import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { authorizations } from './business/authorizations.routes.ts';
import { Authorizations } from './business/authorizations.ts';
import { AllBenefits } from './benefits.ts';
import { bookingPages } from './booking/booking-page.routes.ts';
import { booking } from './booking/booking.routes.ts';
import { businessAdministration } from './business/administration.routes.ts';
import { flightCancellation } from './cancellation/cancellation.routes.ts';
import { checkLoads } from './check-loads/check-loads.routes.ts';
import { SavedSearches } from './check-loads/saved-searches.ts';
import { Outcomes } from './booking/outcomes.ts';
import { changes } from './changes/changes.routes.ts';
import { Changes } from './changes/changes.ts';
import { flightInfo } from './flight-info.routes.ts';
import { goodLoads } from './good-loads.routes.ts';
import { LoadTickets } from './loads/load-tickets.ts';
import { loads } from './loads/loads.routes.ts';
import { predictions } from './loads/predictions.routes.ts';
import { itineraries } from './reservations/itinerary.routes.ts';
import { Reservations } from './reservations/reservations.ts';
import { checks } from './results/checks.routes.ts';
import { searches } from './results/searches.routes.ts';
import { Searches } from './results/searches.ts';
import { searchForm } from './search-form.routes.ts';
import { Seats } from './seats.ts';

/** Which flights there are, who may fly on them, and what is asked of them. */
export class Flights implements Feature {
  /**
   * Routes that are missing from this list aren't part of the feature. The state they work on is
   * in the fields below.
   */
  readonly routes = [
    authorizations,
    booking,
    bookingPages,
    businessAdministration,
    changes,
    checkLoads,
    checks,
    flightCancellation,
    flightInfo,
    goodLoads,
    itineraries,
    loads,
    predictions,
    searches,
    searchForm,
  ];
  /**
   * Set in the constructor, as it needs the members.
   */
  readonly authorizations: Authorizations;
  readonly benefits: AllBenefits;
  readonly loadTickets = new LoadTickets();
  readonly outcomes = new Outcomes();
  readonly savedSearches: SavedSearches;
  readonly searches = new Searches();
  readonly seats = new Seats();
  /**
   * Fields are filled from top to bottom, so `searches` and `seats` have to stay above this line,
   * or `Changes` would get undefined. It shares both with the routes and has no copies of its own.
   */
  readonly changes = new Changes(this.searches, this.seats);
  readonly reservations: Reservations;

  /**
   * `members.sample` is read at once, so the account has to be complete before the flights are
   * made.
   */
  constructor({ members }: Account) {
    this.authorizations = new Authorizations(members.sample);
    this.reservations = new Reservations(members.sample);
    this.benefits = new AllBenefits(members.sample);
    this.savedSearches = new SavedSearches(members.sample);
  }
}
