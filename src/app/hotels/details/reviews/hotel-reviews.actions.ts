/*
 * Messages for loading one page of a hotel's reviews: the request names hotel and page, success
 * repeats that page beside the answer, and failure carries the failed response.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelReviewsPage } from './hotel-review.model';

export const loadHotelReviews = createAction(
  '[Hotel Reviews] Load Hotel Reviews',
  props<{ hotelId: string; params: { page: number } }>(),
);
export const loadHotelReviewsSuccess = createAction(
  '[Hotel Reviews] Load Hotel Reviews Success',
  props<{ hotelReviews: HotelReviewsPage; page: number }>(),
);
export const loadHotelReviewsFailure = createAction(
  '[Hotel Reviews] Load Hotel Reviews Failure',
  props<FailedResponse>(),
);
