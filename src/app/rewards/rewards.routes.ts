import { Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';
import { FraudUserGuard } from '@app/account/guards/fraud-user.guard';
import { MfaGuard } from '@app/account/guards/mfa.guard';
import { PasswordExpiredGuard } from '@app/account/guards/password-expired.guard';
import { RegisterEmailGuard } from '@app/account/guards/register-email.guard';
import { MissingInfoGuard } from '@app/travelers/missing-info/missing-info.guard';
import { giftCardAmountGuard } from './gift-cards/gift-card-amount.guard';

const buyer = [
  FraudUserGuard,
  AuthGuard,
  RegisterEmailGuard,
  PasswordExpiredGuard,
  MfaGuard,
  MissingInfoGuard,
];

/** The pages that the profile leads to, under its own address. */
export const rewardsRoutes: Routes = [
  {
    path: 'credits',
    canActivate: [AuthGuard],
    loadComponent: () => import('./credits/hotel-credits.page').then((m) => m.HotelCreditsPageComponent),
    title: _('profile.member_rewards'),
    data: { title: 'Profile Hotel Credits' },
  },
  {
    path: 'purchase-virtual-gift-card',
    canActivate: buyer,
    loadComponent: () =>
      import('./gift-cards/purchase-virtual-gift-card.page').then(
        (m) => m.PurchaseVirtualGiftCardPageComponent,
      ),
    title: _('gift_card'),
    data: { title: 'Gift Card' },
  },
  {
    path: 'checkout-virtual-gift-card',
    canActivate: [...buyer, giftCardAmountGuard],
    loadComponent: () =>
      import('./gift-cards/checkout-virtual-gift-card.page').then(
        (m) => m.CheckoutVirtualGiftCardPageComponent,
      ),
    title: _('gift_cards'),
    data: { title: 'Gift Card Checkout' },
  },
  {
    path: 'virtual-gift-card-confirmation',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./gift-cards/virtual-gift-card-confirmation.page').then(
        (m) => m.VirtualGiftCardConfirmationPageComponent,
      ),
    title: _('profile.virtual_gift_card.gift_card_confirmation'),
    data: { title: 'Gift Card Confirmation' },
  },
  {
    path: 'moonrest-sweepstakes',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./campaigns/gamification-section.page').then((m) => m.GamificationSectionComponent),
    title: _('gamification.my_activity'),
  },
];
