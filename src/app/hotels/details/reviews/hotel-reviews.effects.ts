/*
 * Connects the messages about reviews with the calls to the server. Each effect waits for its
 * message, makes the call and answers with success or failure. Loading and posting are separate
 * classes, so that each can be registered without the other.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelReviewActions from './hotel-review.actions';
import * as HotelReviewsActions from './hotel-reviews.actions';
import { HotelReviewsService } from './hotel-reviews.service';

@Injectable()
export class HotelReviewsEffects {
  private readonly hotelReviewsService = inject(HotelReviewsService);

  readonly loadHotelReviews$ = requestEffect({
    on: HotelReviewsActions.loadHotelReviews,
    call: ({ hotelId, params }) => this.hotelReviewsService.get(hotelId, params),
    // The page number is the one that was asked for, not the one within the answer.
    success: (hotelReviews, { params }) =>
      HotelReviewsActions.loadHotelReviewsSuccess({ hotelReviews, page: params.page }),
    failure: HotelReviewsActions.loadHotelReviewsFailure,
  });
}

@Injectable()
export class HotelPostReviewEffects {
  private readonly hotelReviewsService = inject(HotelReviewsService);

  readonly postReview$ = requestEffect({
    on: HotelReviewActions.postHotelReview,
    call: ({ review }) => this.hotelReviewsService.post(review),
    success: () => HotelReviewActions.postHotelReviewSuccess(),
    failure: HotelReviewActions.postHotelReviewFailure,
  });
}
