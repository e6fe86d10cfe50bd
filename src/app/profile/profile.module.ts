/*
 * Declares the routes of the profile area and registers the effects and rewards providers that go
 * with them. One parent route with an empty path holds all the pages, so its guard decides first;
 * some children then add `AuthGuard`. Page components are imported on demand, when their route is
 * opened.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { homeGuard } from '@app/account/guards/home.guard';
import { ProfileConfigEffects } from '@app/account/member/store/profile-config.effects';
import { rewardsRoutes } from '@app/rewards/rewards.routes';
import { provideRewards } from '@app/rewards/store/provide-rewards';
import { MemberInterestsEffects } from './notifications/member-interests.effects';

/**
 * Shared by the empty path and 'chat', which both show the same component.
 */
const tab = () => import('./tab/profile.page').then((m) => m.ProfilePageComponent);

/**
 * When `canMatch` refuses, the router skips this whole branch and tries the routes after it,
 * whereas `canActivate` on a child decides about a route already matched.
 */
const routes: Routes = [
  {
    path: '',
    canMatch: [homeGuard],
    title: _('profile.profile'),
    children: [
      { path: '', loadComponent: tab, data: { title: 'Profile' } },
      { path: 'chat', loadComponent: tab },
      {
        path: 'settings',
        canActivate: [AuthGuard],
        loadComponent: () =>
          import('./settings/profile-settings.page').then((m) => m.ProfileSettingsPageComponent),
        title: _('profile.settings'),
        data: { title: 'Profile' },
      },
      {
        path: 'eligible-travelers',
        canActivate: [AuthGuard],
        loadComponent: () =>
          import('./travelers/eligible-travelers.page').then((m) => m.EligibleTravelersPageComponent),
        title: _('eligible_travelers'),
        data: { title: 'Profile Travelers' },
      },
      {
        path: 'notification-center',
        canActivate: [AuthGuard],
        loadComponent: () =>
          import('./notifications/notification-center.page').then(
            (m) => m.NotificationCenterPreferencesComponent,
          ),
        title: _('communication_preferences.title'),
      },
      {
        path: 'flex_transactions',
        // A general page from outside this folder; the title, picture and parent in `data` are
        // what is particular to this route.
        loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
        title: _('profile.flex_transactions'),
        data: { title: 'Flex Transactions', picture: 'seat-dawn', parent: '/tabs/profile' },
      },
      ...rewardsRoutes,
    ],
  },
];

/**
 * `forChild` adds the routes to the router that already runs; `forRoot` would provide its services
 * a second time.
 */
@NgModule({
  imports: [RouterModule.forChild(routes)],
  providers: [provideEffects(MemberInterestsEffects, ProfileConfigEffects), provideRewards()],
})
export class ProfilePageModule {}
