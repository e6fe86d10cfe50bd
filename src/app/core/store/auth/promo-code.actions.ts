/*
 * Carries a promo code to be redeemed and its outcome; the answer is typed unknown, so readers
 * must narrow it before use.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const redeemPromoCode = createAction('[Promo Code] Redeem Promo Code', props<{ code: string }>());
export const redeemPromoCodeSuccess = createAction(
  '[Promo Code] Redeem Promo Code Success',
  props<{ response: unknown }>(),
);
export const redeemPromoCodeFailure = createAction(
  '[Promo Code] Redeem Promo Code Failure',
  props<{ error: FailedResponse }>(),
);
