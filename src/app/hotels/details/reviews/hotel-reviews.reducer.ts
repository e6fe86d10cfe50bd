/*
 * Keeps two separate request states, one for the loaded reviews and one for a posted review.
 * `requestReducer` builds both from an idle start, three actions and an `answer` function that
 * turns a success into the fields to store.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelReviewActions from './hotel-review.actions';
import { HotelReviewsPage } from './hotel-review.model';
import * as HotelReviewsActions from './hotel-reviews.actions';

export interface HotelReviewsState extends RequestState {
  hotelReviews: HotelReviewsPage | null;
}

export interface HotelReviewState extends RequestState {
  success: boolean;
}

const idle = { error: null, pending: false };

export const hotelReviewsReducer = requestReducer({ ...idle, hotelReviews: null } as HotelReviewsState, {
  request: HotelReviewsActions.loadHotelReviews,
  success: HotelReviewsActions.loadHotelReviewsSuccess,
  failure: HotelReviewsActions.loadHotelReviewsFailure,
  // Page 1, or whichever page comes while nothing is held, replaces the list. A later page adds
  // its reviews at the end and nothing else: after totals of 9 and then 0, the state still says 9.
  answer: ({ hotelReviews, page }, { hotelReviews: held }) => ({
    hotelReviews:
      page === 1 || !held
        ? hotelReviews
        : { ...held, guest_reviews: [...held.guest_reviews, ...hotelReviews.guest_reviews] },
  }),
});

/** Of the review that a member posts. */
export const hotelReviewReducer = requestReducer({ ...idle, success: false } as HotelReviewState, {
  request: HotelReviewActions.postHotelReview,
  success: HotelReviewActions.postHotelReviewSuccess,
  failure: HotelReviewActions.postHotelReviewFailure,
  answer: () => ({ success: true }),
});
