/*
 * Turns requests for the credits and for their history into calls of the service, and the answers
 * into actions. The credits are also asked for again after a change of currency or a redeemed
 * promotion code.
 */
import { inject, Injectable } from '@angular/core';
import { MemberCurrencyService, unnamed } from '@app/account/member/member-currency.service';
import { AuthApiActions, PromoCodeActions } from '@app/core/store/auth/auth.actions';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import * as CreditsActions from './credits.actions';
import { CreditsService } from './credits.service';

@Injectable()
export class CreditsEffects {
  private readonly creditsService = inject(CreditsService);
  private readonly memberCurrency = inject(MemberCurrencyService);

  /**
   * With `latestOnly` a newer request cancels the one under way, so an amount in the former
   * currency cannot come in late.
   */
  readonly loadCredits$ = requestEffect({
    on: CreditsActions.getCredits,
    call: () => this.memberCurrency.named(this.creditsService.getAvailableCredit()),
    // Without a currency the failure goes first: whoever waits for the outcome ends on it, while
    // the success behind it still brings the credits into the store.
    success: (credits) => [
      ...(credits.currency ? [] : [CreditsActions.getCreditsFailure(unnamed)]),
      CreditsActions.getCreditsSuccess({ credits }),
    ],
    failure: CreditsActions.getCreditsFailure,
    latestOnly: true,
  });

  readonly followCurrency$ = chainEffect(AuthApiActions.updateCurrencySuccess, CreditsActions.getCredits);
  readonly followPromoCode$ = chainEffect(PromoCodeActions.redeemPromoCodeSuccess, CreditsActions.getCredits);

  readonly loadCreditHistory$ = requestEffect({
    on: CreditsActions.getCreditHistory,
    call: () => this.creditsService.getCreditHistory(),
    success: ({ credits }) => CreditsActions.getCreditHistorySuccess({ credits }),
    failure: CreditsActions.getCreditHistoryFailure,
    latestOnly: true,
  });
}
