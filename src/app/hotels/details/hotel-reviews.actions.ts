/*
 * The store's actions for fetching one page of a hotel's reviews: request, success and failure.
 * The success repeats the page number, so whoever handles it needn't look up the request.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelReviews } from './hotel-details.model';

export const loadHotelReviews = createAction(
  '[Hotel Reviews] Load Hotel Reviews',
  props<{ hotelId: string; params: { page: number } }>(),
);
export const loadHotelReviewsSuccess = createAction(
  '[Hotel Reviews] Load Hotel Reviews Success',
  props<{ hotelReviews: HotelReviews; page: number }>(),
);
export const loadHotelReviewsFailure = createAction(
  '[Hotel Reviews] Load Hotel Reviews Failure',
  props<FailedResponse>(),
);
