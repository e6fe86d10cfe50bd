/*
 * Runs success actions through the reducer, starting from an undefined state, and checks which
 * page replaces the list and which one extends it. Each page brings one review and a total of its
 * own, so the expected total shows whose fields were kept.
 */
import { hotelReviewsReducer, HotelReviewsState } from './hotel-reviews.reducer';
import { loadHotelReviewsSuccess } from './hotel-reviews.actions';

it('gathers the pages of reviews under what the first one says', () => {
  const first = { page: 1, pages: 2 };
  const page = (number: number, total: number) =>
    loadHotelReviewsSuccess({
      hotelReviews: { ...first, review_count: total, guest_reviews: [{ rating: number }] },
      page: number,
    });
  const reviews = (...actions: ReturnType<typeof page>[]) =>
    actions.reduce<HotelReviewsState | undefined>(hotelReviewsReducer, undefined)!.hotelReviews;
  expect(reviews(page(1, 9), page(2, 0))).toEqual({
    ...first,
    review_count: 9,
    guest_reviews: [{ rating: 1 }, { rating: 2 }],
  });
  expect(reviews(page(1, 9), page(2, 0), page(1, 5))).toEqual({
    ...first,
    review_count: 5,
    guest_reviews: [{ rating: 1 }],
  });
  // Nothing is held yet, so page 2 is taken whole, with its own total of 7.
  expect(reviews(page(2, 7))).toEqual({ ...first, review_count: 7, guest_reviews: [{ rating: 2 }] });
});
