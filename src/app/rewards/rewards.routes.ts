import { Route, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { MfaGuard } from '@app/account/guards/mfa.guard';
import { PasswordExpiredGuard } from '@app/account/guards/password-expired.guard';
import { RegisterEmailGuard } from '@app/account/guards/register-email.guard';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';

const buyer = [
  FraudUserGuard,
  AuthGuard,
  RegisterEmailGuard,
  PasswordExpiredGuard,
  MfaGuard,
  MissingInfoGuard,
];

/** A page that isn't built yet. */
const plain = (path: string, title: string, picture: string, pageView?: string): Route => ({
  path,
  loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
  title,
  data: { title: pageView, picture, parent: '/tabs/profile' },
});

/** The pages that the profile leads to, under its own address. */
export const rewardsRoutes: Routes = [
  plain('credits', _('plain_page.hotel_credits'), 'pool-dawn', 'Profile Hotel Credits'),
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
];
