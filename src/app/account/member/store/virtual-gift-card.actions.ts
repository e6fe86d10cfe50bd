import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

/** An order of gift cards, as the API takes it. */
export interface GiftSummary {
  count: number;
  /** The recipient's whole name. */
  first_name: string;
  last_name: string;
  message: string;
  email: string;
  amount: string;
  billing_info: object;
}

export const createVGC = createAction('[Profile Actions] Create Virtual Gift Card', props<GiftSummary>());
export const createVGCSucess = createAction(
  '[Profile Actions] Create Virtual Gift Card Success',
  props<{ response: { success: boolean } }>(),
);
export const createVGCFailure = createAction(
  '[Profile Actions] Create Virtual Gift Card Failure',
  props<FailedResponse>(),
);
