import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const checkPromoCode = createAction('[Promo Code] Check Promo Code', props<{ code: string }>());
export const checkPromoCodeSuccess = createAction(
  '[Promo Code] Check Promo Code Success',
  props<{ response: { invite_code?: string } }>(),
);
export const checkPromoCodeFailure = createAction(
  '[Promo Code] Check Promo Code Failure',
  props<{ error: FailedResponse }>(),
);

export const redeemPromoCode = createAction('[Promo Code] Redeem Promo Code', props<{ code: string }>());
export const redeemPromoCodeSuccess = createAction(
  '[Promo Code] Redeem Promo Code Success',
  props<{ response: unknown }>(),
);
export const redeemPromoCodeFailure = createAction(
  '[Promo Code] Redeem Promo Code Failure',
  props<{ error: FailedResponse }>(),
);
