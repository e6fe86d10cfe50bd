/*
 * Leads the addresses below the cars' own path to their pages, which are loaded when they are
 * first opened. A bare address is sent on to a route whose guards choose the destination.
 * AuthGuard stands first in each list of guards.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { carResultsGuard } from './results/car-results.guard';
import { CarSearchRedirectGuard } from './search/car-search-redirect.guard';

/**
 * The empty path would match the start of any address, hence the full match. The marker around the
 * titles returns the key as it is and lets the extraction of translations find it.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'search-redirect' },
  // Never shows: its guard leads on, once it is known who asks.
  { path: 'search-redirect', canActivate: [AuthGuard, CarSearchRedirectGuard], children: [] },
  {
    path: 'internal',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./search/car-search-internal.page').then((m) => m.CarSearchInternalComponent),
    title: _('search_cars'),
    data: { title: 'Search Cars' },
  },
  {
    path: 'external',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./widget/car-search-external.page').then((m) => m.CarSearchExternalComponent),
    title: _('search_cars'),
    data: { title: 'Search Cars' },
  },
  {
    path: 'search',
    canActivate: [AuthGuard, carResultsGuard],
    loadComponent: () => import('./results/car-results.page').then((m) => m.CarResultsComponent),
    title: _('search_cars'),
    data: { title: 'Car Results' },
  },
  {
    path: 'checkout',
    canActivate: [AuthGuard],
    // The route waits for all three imports, though it uses just the first. The other two are then
    // loaded already when the booking leads there, and if one of them fails, the checkout does not
    // open.
    loadComponent: async () => {
      // A booking ends on the page of its reservation, whatever has become of the network by then.
      const [{ CarCheckoutComponent }] = await Promise.all([
        import('./checkout/car-checkout.page'),
        import('@app/trips/trips.module'),
        import('@app/trips/car/car-itinerary.page'),
      ]);
      return CarCheckoutComponent;
    },
    title: _('car_checkout.header_title'),
    data: { title: 'Car Checkout' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class CarsModule {}
