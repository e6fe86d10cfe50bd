import { NgModule } from '@angular/core';
import { Route, RouterModule, Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { homeGuard } from '@app/account/guards/home.guard';
import { MfaGuard } from '@app/account/guards/mfa.guard';
import { PasswordExpiredGuard } from '@app/account/guards/password-expired.guard';
import { RegisterEmailGuard } from '@app/account/guards/register-email.guard';
import { ProfileConfigEffects } from '@app/account/member/store/profile-config.effects';
import { provideHotels } from '@app/hotels/store/provide-hotels';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';
import { MemberInterestsEffects } from './notifications/member-interests.effects';

const buyer = [
  FraudUserGuard,
  AuthGuard,
  RegisterEmailGuard,
  PasswordExpiredGuard,
  MfaGuard,
  MissingInfoGuard,
];

const tab = () => import('./tab/profile.page').then((m) => m.ProfilePageComponent);

/** A page that isn't built yet. */
const plain = (path: string, title: string, picture: string, pageView?: string): Route => ({
  path,
  loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
  title,
  data: { title: pageView, picture, parent: '/tabs/profile' },
});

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
      plain('credits', _('plain_page.hotel_credits'), 'pool-dawn', 'Profile Hotel Credits'),
      plain('flex_transactions', _('profile.flex_transactions'), 'seat-dawn', 'Flex Transactions'),
      plain('moonrest-sweepstakes', _('gamification.moonrest_sweepstakes'), 'island-dusk'),
      ...[
        plain('purchase-virtual-gift-card', _('plain_page.gift_card'), 'terrace-dawn', 'Gift Card'),
        plain('checkout-virtual-gift-card', _('plain_page.gift_card'), 'terrace-dawn', 'Gift Card Checkout'),
      ].map((page) => ({ ...page, canActivate: buyer })),
      plain(
        'virtual-gift-card-confirmation',
        _('plain_page.gift_card'),
        'terrace-dawn',
        'Gift Card Confirmation',
      ),
    ],
  },
];

@NgModule({
  imports: [RouterModule.forChild(routes)],
  providers: [provideEffects(MemberInterestsEffects, ProfileConfigEffects), provideHotels()],
})
export class ProfilePageModule {}
