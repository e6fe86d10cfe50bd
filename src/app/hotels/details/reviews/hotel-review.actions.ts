/*
 * Messages for posting a review: the first carries the review, success carries nothing, and
 * failure carries what the failed response held.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelReviewPost } from './hotel-review.model';

export const postHotelReview = createAction('[Hotel Review] Post', props<{ review: HotelReviewPost }>());
export const postHotelReviewSuccess = createAction('[Hotel Review] Post Success');
export const postHotelReviewFailure = createAction('[Hotel Review] Post Failure', props<FailedResponse>());
