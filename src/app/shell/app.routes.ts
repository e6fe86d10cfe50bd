/*
 * Maps addresses to pages, nearly all of them fetched only when a navigation asks for them. The
 * order of the table is part of its meaning, since the first match wins: narrow addresses stand
 * before the broad ones that would take them, and the catch-all stands last. Addresses of the web
 * site that have no route here go through sitePage, which asks DeeplinkHelper for the page and
 * falls back to the home tab. Loaders with a name are used in more than one place.
 */
import { inject, Injector } from '@angular/core';
import { RedirectFunction, Router, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { homeGuard } from '@app/account/guards/home.guard';
import { InviteTabGuard } from '@app/account/guards/invite-tab.guard';
import { MfaGuard } from '@app/account/guards/mfa.guard';
import { PasswordExpiredGuard } from '@app/account/guards/password-expired.guard';
import { RegisterEmailGuard } from '@app/account/guards/register-email.guard';
import { visitorGuard } from '@app/account/guards/visitor.guard';
import { IntroPageComponent } from '@app/account/intro/intro.page';
import { GamificationGuard } from '@app/rewards/campaigns/gamification.guard';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';

/**
 * Serves as the loader of the tabs and is also called ahead of time by the home tab. A module is
 * fetched once however often import() asks for it, so the early call costs no second request.
 */
const tabsPage = () => import('./tabs.page').then((m) => m.TabsPage);
const hotels = () => import('@app/hotels/hotels.module').then((m) => m.HotelsModule);
const trips = () => import('@app/trips/trips.module').then((m) => m.TripsModule);
const profile = () => import('@app/profile/profile.module').then((m) => m.ProfilePageModule);

/**
 * Leads where a link into the app with the same address leads. `code` fetches meanwhile what the router would ask for
 * only afterwards.
 */
const sitePage =
  (code = async (): Promise<unknown> => undefined): RedirectFunction =>
  async () => {
    // inject works only before the first await, so the router and the injector are taken here, and
    // DeeplinkHelper is got through the injector once its code has come.
    const router = inject(Router);
    const injector = inject(Injector);
    // The address as it was asked for, with its query and matrix parameters, before any redirect.
    // There is a current navigation, because the router calls this function in the midst of one.
    const address = router.currentNavigation()!.extractedUrl.toString();
    // Both are asked for at the same time. If either fails, the redirect fails, and the navigation
    // with it.
    const [{ DeeplinkHelper }] = await Promise.all([import('@app/core/deep-links/deeplink.helper'), code()]);
    const page = injector.get(DeeplinkHelper).getSitePage(address);
    // An object among the commands becomes matrix parameters: '/watchlist?tab=hotels' ends as
    // '/tabs/watchlist;tab=hotels'. Without a page, as for '/nowhere/at/all', the home tab opens.
    return page ? router.createUrlTree([page.url, page.params]) : '/tabs/home';
  };

/**
 * Without pathMatch 'full' a path matches as a prefix, so 'hotels' also takes 'hotels/anything'.
 * If the routes of the loaded module do not fit the rest, the search goes on below and ends at the
 * catch-all. A canMatch guard that returns false likewise makes the router pass over its entry.
 */
export const routes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    canMatch: [visitorGuard],
    component: IntroPageComponent,
    data: { title: 'Home' },
  },
  {
    path: 'tabs',
    canMatch: [homeGuard],
    loadComponent: tabsPage,
    children: [
      { path: '', pathMatch: 'full', redirectTo: '/tabs/home' },
      {
        path: 'home',
        canActivate: [
          RegisterEmailGuard,
          PasswordExpiredGuard,
          MfaGuard,
          MissingInfoGuard,
          GamificationGuard,
        ],
        loadChildren: async () => {
          // The router would ask for the page and the tabs around it only afterwards.
          const [{ HomeModule }] = await Promise.all([
            import('@app/home/home.module'),
            import('@app/home/page/home.page'),
            tabsPage(),
          ]);
          // Only the module goes to the router. The other two results are dropped here, but stay
          // loaded for the moment when the router asks for them.
          return HomeModule;
        },
      },
      { path: 'trips', loadChildren: trips },
      {
        path: 'invite',
        canActivate: [InviteTabGuard, FraudUserGuard],
        loadChildren: () => import('@app/rewards/invitations/invite.module').then((m) => m.InvitePageModule),
      },
      {
        path: 'watchlist',
        loadChildren: () => import('@app/watchlist/watchlist.module').then((m) => m.WatchlistModule),
      },
      { path: 'profile', loadChildren: profile },
    ],
  },
  // The last route would lead there as well, but only once the hotels have come. These are the links that most follow.
  {
    path: 'hotels/details/:destination',
    redirectTo: sitePage(() => Promise.all([hotels(), import('@app/hotels/details/hotel-details.page')])),
  },
  {
    path: 'hotels/reservations',
    redirectTo: sitePage(() => Promise.all([trips(), import('@app/trips/hotel/hotel-itinerary.page')])),
  },
  {
    path: 'hotels',
    loadChildren: hotels,
    // Most go there from the home tab. On a slow line all that is fetched before it counts.
    data: { isNextTap: true },
  },
  // Before "flights", which would take it.
  { path: 'flights/loads-marketplace-landing/:tab', redirectTo: 'flex' },
  { path: 'flights', loadChildren: () => import('@app/flights/flights.module').then((m) => m.FlightsModule) },
  { path: 'profile', loadChildren: profile },
  { path: 'cars', loadChildren: () => import('@app/cars/cars.module').then((m) => m.CarsModule) },
  { path: 'cruises', loadChildren: () => import('@app/cruises/cruises.module').then((m) => m.CruisesModule) },
  { path: 'trips', loadChildren: trips },
  { path: 'flex', loadChildren: () => import('@app/flex/flex.module').then((m) => m.FlexModule) },
  {
    path: 'app-review',
    title: _('app_review.title'),
    loadComponent: () => import('@app/home/app-review/app-review.page').then((m) => m.AppReviewPageComponent),
    data: { title: 'App Review' },
  },
  {
    path: 'duplicate-email',
    title: _('duplicate_email.header'),
    loadComponent: () =>
      import('@app/account/email/duplicate-email.page').then((m) => m.DuplicateEmailComponent),
    data: { title: 'Duplicate Email' },
  },
  {
    path: 'unlink-email',
    loadComponent: () =>
      import('@app/account/email/unlink-email-redirect.page').then((m) => m.UnlinkEmailRedirectComponent),
    data: { title: 'Unlink Email' },
  },
  {
    path: 'notification',
    // A tapped password message leads here with its title in the query, and with its code if the
    // text held one: '/notification?title=...&code=012345'.
    loadComponent: () =>
      import('@app/account/mfa/notification.page').then((m) => m.NotificationPageComponent),
  },
  { path: '**', redirectTo: sitePage() },
];
