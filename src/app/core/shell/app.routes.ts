/*
 * Maps addresses to pages: some sit inside the tabs, the others fill the app's outlet. Feature
 * modules are loaded on demand through dynamic imports. The router takes the first route that
 * matches, so the order of the entries is part of their meaning.
 */
import { Routes } from '@angular/router';
import { PlainPage } from './plain.page';
import { TabsPage } from './tabs.page';

/**
 * Shared by /tabs/trips and /trips, so the same pages open with or without the tabs around them.
 */
const trips = () => import('@app/trips/trips.module').then((m) => m.TripsModule);
const profile = () => import('@app/profile/profile.module').then((m) => m.ProfilePageModule);

/**
 * The redirect for the marketplace landing must stand before "flights", which would otherwise
 * match its first segment. The catch-all must stay last, or it would swallow what follows it.
 * Under "tabs" the empty path has to match in full: as a prefix it would send every child to the
 * home tab.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', component: PlainPage, data: { title: 'Home' } },
  {
    path: 'tabs',
    component: TabsPage,
    children: [
      { path: '', pathMatch: 'full', redirectTo: '/tabs/home', data: { title: 'Landing' } },
      { path: 'home', component: PlainPage, data: { title: 'Landing' } },
      { path: 'trips', loadChildren: trips },
      {
        path: 'invite',
        loadChildren: () => import('@app/rewards/invite.module').then((m) => m.InvitePageModule),
      },
      {
        path: 'watchlist',
        loadChildren: () => import('@app/watchlist/watchlist.module').then((m) => m.WatchlistModule),
      },
      { path: 'profile', loadChildren: profile },
    ],
  },
  { path: 'hotels', loadChildren: () => import('@app/hotels/hotels.module').then((m) => m.HotelsModule) },
  { path: 'flights/loads-marketplace-landing/:tab', redirectTo: 'flex' },
  { path: 'flights', loadChildren: () => import('@app/flights/flights.module').then((m) => m.FlightsModule) },
  { path: 'profile', loadChildren: profile },
  { path: 'cars', loadChildren: () => import('@app/cars/cars.module').then((m) => m.CarsModule) },
  { path: 'cruises', loadChildren: () => import('@app/cruises/cruises.module').then((m) => m.CruisesModule) },
  { path: 'trips', loadChildren: trips },
  { path: 'flex', loadChildren: () => import('@app/flex/flex.module').then((m) => m.FlexModule) },
  { path: 'app-review', component: PlainPage, data: { title: 'App Review' } },
  { path: 'duplicate-email', component: PlainPage, data: { title: 'Duplicate Email' } },
  { path: 'unlink-email', component: PlainPage, data: { title: 'Unlink Email' } },
  { path: 'notification', component: PlainPage },
  { path: '**', pathMatch: 'full', redirectTo: '/tabs/home', data: { title: 'Home' } },
];
