/*
 * Redeems a promo code and clears its copy in local storage as soon as the API has decided on it,
 * be it by a success or by a refusal. Other failures leave the copy in place.
 */
import { inject, Injectable } from '@angular/core';
import { isRefusal } from '@app/core/http/failed-response';
import { readLocal, removeLocal } from '@app/core/phone/local-storage';
import { PromoCodeActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { PromoCodeService } from './promo-code.service';

@Injectable()
export class PromoCodeEffects {
  private readonly promoCodeService = inject(PromoCodeService);

  readonly redeemPromoCode$ = requestEffect({
    on: PromoCodeActions.redeemPromoCode,
    call: ({ code }) => this.promoCodeService.redeemCreditsPromotionCode({ code }),
    success: (response, { code }) => {
      forget(code);
      return PromoCodeActions.redeemPromoCodeSuccess({ response });
    },
    failure: (failed, { code }) => {
      // Without an answer of the API, the next login tries again.
      if (isRefusal(failed, 'message')) forget(code);
      return PromoCodeActions.redeemPromoCodeFailure({ error: failed });
    },
  });
}

/**
 * Compares before removing, since another code may have been put aside while the request was on
 * its way: if 'B' is stored when the answer for 'A' comes, 'B' stays.
 */
function forget(code: string): void {
  if (readLocal('promo_code') === code) removeLocal('promo_code');
}
