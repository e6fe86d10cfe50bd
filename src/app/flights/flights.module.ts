/*
 * Maps the flight URLs to pages and provides what the flights and the watchlist need. Each page is
 * a dynamic import, kept out of this module's own chunk. The two guards defined here judge the
 * parameters of the URL and answer with another URL rather than a bare refusal, so the member
 * still lands on a page. Titles are translation keys, marked by `_` for extraction.
 */
import { inject, NgModule } from '@angular/core';
import { CanActivateFn, Router, RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { dialogueAsPage } from '@app/core/dialogues/as-page';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { bookingTools } from './booking/booking-page.model';
import { NetworkGuard } from './network.guard';
import { readResultsAddress } from './results/results-address';
import { provideFlights } from './store/provide-flights';

/**
 * Guards the menu, the search and the cobus pages; the routes from the results on do without
 * `NetworkGuard`.
 */
const online = [AuthGuard, NetworkGuard];

/** What cannot be read leads to where one can search. */
const hasSearch: CanActivateFn = ({ params }) => {
  const address = readResultsAddress(params);
  // A search id or a readable search is enough. A returned `UrlTree` redirects, where false would
  // only cancel. `inject` works because Angular runs a guard in an injection context, which ends
  // at the first await.
  return address.searchId || address.flightSearch ? true : inject(Router).parseUrl(address.searchPage);
};

/** Other tools have no checkout. */
const isBookable: CanActivateFn = ({ params }) =>
  [...bookingTools, 'cobus_admin'].includes(params['toolKey']) ? true : inject(Router).parseUrl('/flights');

/**
 * No route has children, so each has to match the whole rest of the URL: `cobus-admin` doesn't
 * swallow `cobus-admin/search`, and the empty path takes just the root of this module.
 */
const routes: Routes = [
  {
    path: '',
    canActivate: online,
    loadComponent: () => import('./menu/flights-menu.page').then((m) => m.FlightsMenuPageComponent),
    title: _('flights.flights_tools'),
    data: { isNextTap: true },
  },
  {
    path: 'search/:toolKey',
    canActivate: online,
    loadComponent: () => import('./search/flight-search.page').then((m) => m.FlightSearchPageComponent),
    title: _('flights.flight_search'),
    data: { title: 'Flight Search' },
  },
  {
    path: 'cobus-authorizations',
    canActivate: online,
    loadComponent: () =>
      import('./business/authorizations/cobus-authorizations.page').then(
        (m) => m.CobusAuthorizationsPageComponent,
      ),
    title: _('flights.cobus_authorizations'),
  },
  {
    path: 'cobus-admin',
    canActivate: online,
    loadComponent: () => import('./business/admin/cobus-admin.page').then((m) => m.CobusAdminPageComponent),
    title: _('flights.cobus_admin'),
    data: { title: 'Flight Cobus Admin Search' },
  },
  {
    path: 'cobus-admin/search',
    canActivate: online,
    loadComponent: () =>
      import('./business/admin/cobus-admin-search.page').then((m) => m.CobusAdminSearchPageComponent),
    title: _('flights.cobus_admin'),
  },
  ...['results', ':toolKey/searches/:searchId/segments/:segmentId/selections/new'].map((path) => ({
    path,
    canActivate: [AuthGuard, hasSearch],
    // Both paths open the same page: `ticketing/searches/S1/segments/2/selections/new` names its
    // search in the path, `results` doesn't.
    loadComponent: () => import('./results/flight-results.page').then((m) => m.FlightResultsPageComponent),
    title: _('flights.flight_results'),
    data: { title: 'Flight Results' },
  })),
  {
    path: ':toolKey/searches/:searchId/book',
    canActivate: [AuthGuard, isBookable],
    // `cobus_admin` passes `isBookable` beside the booking tools; another tool key leads to
    // `/flights`.
    loadComponent: () => import('./booking/flight-checkout.page').then((m) => m.FlightCheckoutPageComponent),
    title: _('review_and_billing'),
    data: { title: 'Flight Checkout' },
  },
  {
    path: 'fly-anywhere-destinations',
    canActivate: [AuthGuard],
    // A dialogue component with a route of its own; the providers given here reach this route
    // alone.
    loadComponent: () =>
      import('./search/anywhere/fly-anywhere-destinations.component').then(
        (m) => m.FlyAnywhereDestinationsComponent,
      ),
    title: _('flights.fly_anywhere_destinations'),
    providers: dialogueAsPage(_('flights.fly_anywhere_destinations'), '/flights'),
  },
  {
    path: 'buddy-history',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./search/passengers/buddy-history.component').then((m) => m.BuddyHistoryComponent),
    title: _('flights.buddy_history'),
    providers: dialogueAsPage(_('flights.buddy_history'), '/flights'),
  },
  {
    path: 'flight-booking-success',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./booking/success/flight-booking-success.page').then(
        (m) => m.FlightBookingSuccessPageComponent,
      ),
    title: _('flights.booking_complete'),
  },
  {
    path: 'flight-check-loads',
    loadComponent: () =>
      import('./check-loads/flights-check-loads.page').then((m) => m.FlightsCheckLoadsPageComponent),
    title: _('flights.check_loads.title'),
  },
];

/**
 * `forChild` registers the routes without providing the router a second time.
 */
@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideFlights(), provideWatchlist()] })
export class FlightsModule {}
