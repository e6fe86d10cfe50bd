/*
 * Carries the loading of the loyalty summary through the store: a request names the currency, and
 * either a summary or a failed response answers it.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { MemberLoyaltySummary } from './loyalty.service';

export const loadLoyalty = createAction('[Member/Loyalty] Load Loyalty', props<{ currencyCode: string }>());
export const loadLoyaltySuccess = createAction(
  '[Member/Loyalty] Load Loyalty Success',
  props<{ summary: MemberLoyaltySummary }>(),
);
export const loadLoyaltyFailure = createAction(
  '[Member/Loyalty] Load Loyalty Failure',
  props<FailedResponse>(),
);
