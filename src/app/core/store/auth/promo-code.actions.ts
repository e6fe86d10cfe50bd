import { createAction, props } from '@ngrx/store';

export const checkPromoCode = createAction('[Promo Code] Check Promo Code', props<{ code: string }>());
export const checkPromoCodeSuccess = createAction(
  '[Promo Code] Check Promo Code Success',
  props<{ response: { invite_code?: string } }>(),
);
export const checkPromoCodeFailure = createAction(
  '[Promo Code] Check Promo Code Failure',
  props<{ error: unknown }>(),
);

export const redeemPromoCode = createAction('[Promo Code] Redeem Promo Code', props<{ code: string }>());
export const redeemPromoCodeSuccess = createAction(
  '[Promo Code] Redeem Promo Code Success',
  props<{ response: unknown }>(),
);
export const redeemPromoCodeFailure = createAction(
  '[Promo Code] Redeem Promo Code Failure',
  props<{ error: unknown }>(),
);
