/*
 * Maps the hotel URLs to lazily loaded pages, each behind a list of guards, and provides the
 * stores and effects that these pages use. A URL is matched against the routes from top to bottom,
 * its guards decide, and the page's code is fetched by a dynamic import. The providers belong to
 * the module and so are shared by all its pages.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { MfaGuard } from '@app/account/guards/mfa.guard';
import { PasswordExpiredGuard } from '@app/account/guards/password-expired.guard';
import { RegisterEmailGuard } from '@app/account/guards/register-email.guard';
import { provideRewards } from '@app/rewards/store/provide-rewards';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';
import { provideTrips } from '@app/trips/store/provide-trips';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { HotelBookingEffects } from './booking/hotel-booking.effects';
import { HotelAllInclusiveEffects } from './destinations/hotel-all-inclusive.effects';
import { HotelRecommendedEffects } from './destinations/hotel-recommended.effects';
import { HotelFiltersEffects } from './results/filters/hotel-filters.effects';
import { provideHotelSearch } from './results/provide-hotel-search';
import { provideHotels } from './store/provide-hotels';

/**
 * Order matters: where several guards refuse, the router follows the answer of the one that stands
 * first. `buyer` therefore lets FraudUserGuard speak before the rest.
 */
const completeAccount = [AuthGuard, RegisterEmailGuard, PasswordExpiredGuard, MfaGuard, MissingInfoGuard];
/** Of the pages that lead to a booking. */
const buyer = [FraudUserGuard, ...completeAccount];

/**
 * A route without children matches only when no segment is left over, so "search" leaves
 * "search/rome" to the route after it. `_` returns its key unchanged and just marks it for
 * extraction, so each `title` here is a translation key, while `data.title` is plain English.
 */
const routes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    loadComponent: () => import('./search/hotel-search.page').then((m) => m.HotelSearchPageComponent),
    title: _('search_hotels'),
    data: { title: 'Search Hotels', isNextTap: true },
  },
  {
    path: 'search',
    canActivate: [AuthGuard],
    loadComponent: () => import('./results/hotel-results.page').then((m) => m.HotelResultsPageComponent),
    title: _('hotel_results'),
    data: { title: 'Hotel Results' },
  },
  {
    // Where links from outside lead.
    path: 'search/:destination',
    canActivate: buyer,
    // The same page as "search", but with the destination as a route parameter and the full
    // `buyer` list instead of AuthGuard alone.
    loadComponent: () => import('./results/hotel-results.page').then((m) => m.HotelResultsPageComponent),
    title: _('hotel_results'),
    data: { title: 'Hotel Results' },
  },
  {
    path: 'checkout',
    canActivate: buyer,
    // Only the first import is used. The other two put the trip modules into the module cache, so
    // that importing them later needs no request. Should any of the three fail, the promise
    // rejects and the checkout does not open at all.
    loadComponent: async () => {
      // A booking ends on the page of its reservation, whatever has become of the network by then.
      const [{ HotelCheckoutPageComponent }] = await Promise.all([
        import('./booking/hotel-checkout.page'),
        import('@app/trips/trips.module'),
        import('@app/trips/hotel/hotel-itinerary.page'),
      ]);
      return HotelCheckoutPageComponent;
    },
    title: _('hotel_checkout.title'),
    data: { title: 'Hotel Checkout' },
  },
  {
    path: 'details',
    canActivate: buyer,
    loadComponent: () => import('./details/hotel-details.page').then((m) => m.HotelDetailsPageComponent),
    title: _('hotel_details.title'),
    data: { title: 'Hotel Details' },
  },
  {
    path: 'details-map',
    canActivate: buyer,
    loadComponent: () =>
      import('./details/map/hotel-details-map.page').then((m) => m.HotelDetailsMapPageComponent),
    title: _('hotel_details.title'),
    data: { title: 'Hotel Details' },
  },
  {
    path: 'all-inclusive',
    canActivate: completeAccount,
    // Asks for a complete account, as the booking pages do, but leaves out FraudUserGuard.
    loadComponent: () =>
      import('./destinations/all-inclusive.page').then((m) => m.HotelAllInclusivePageComponent),
    title: _('all_inclusive_resorts'),
    data: { title: 'All Inclusive Search' },
  },
  {
    path: 'recommended-destinations',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./destinations/recommended-destinations.page').then(
        (m) => m.HotelRecommendedDestinationsPageComponent,
      ),
    title: _('recommended_destinations'),
  },
  {
    path: 'hotel-review',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./details/reviews/hotel-review.page').then((m) => m.HotelReviewPageComponent),
    title: _('hotel_review.title'),
    data: { title: 'Hotel Review' },
  },
];

/**
 * `forChild` adds the routes without creating a second router. The four effect classes start
 * listening with this module's injector.
 */
@NgModule({
  imports: [RouterModule.forChild(routes)],
  providers: [
    provideHotels(),
    provideHotelSearch(),
    provideRewards(),
    provideEffects(
      HotelBookingEffects,
      HotelFiltersEffects,
      HotelAllInclusiveEffects,
      HotelRecommendedEffects,
    ),
    provideTrips(),
    provideWatchlist(),
  ],
})
export class HotelsModule {}
