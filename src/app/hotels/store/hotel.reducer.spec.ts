/*
 * Runs lists of actions through the combined hotel reducers and compares what is left in single
 * slices. Every case starts without a state, so none depends on another. The actions come from the
 * same groups that the app dispatches.
 */
import { Action, combineReducers } from '@ngrx/store';
import { hotelActions } from './hotel.actions';
import { hotelReducers, HotelState } from './hotel.reducer';

describe('the hotel state', () => {
  const reducer = combineReducers(hotelReducers);
  // The fold starts from undefined, so the first action meets each reducer's initial state. At
  // least one action is needed, or the result is undefined.
  const after = (...actions: Action[]) => actions.reduce<HotelState | undefined>(reducer, undefined)!;
  const refused = { error: { error_code: 'Refused' } };

  it('gathers the pages of reviews under what the first one says', () => {
    const first = { page: 1, pages: 2 };
    const page = (number: number, total: number) =>
      hotelActions.HotelReviewsActions.loadHotelReviewsSuccess({
        hotelReviews: { ...first, review_count: total, guest_reviews: [{ rating: number }] },
        page: number,
      });
    const reviews = (...actions: Action[]) => after(...actions).hotelReviews.hotelReviews;
    expect(reviews(page(1, 9), page(2, 0))).toEqual({
      ...first,
      review_count: 9,
      guest_reviews: [{ rating: 1 }, { rating: 2 }],
    });
    // A first page starts the list anew: after pages 1 and 2, a second page 1 leaves one review
    // and its own count of 5.
    expect(reviews(page(1, 9), page(2, 0), page(1, 5))).toEqual({
      ...first,
      review_count: 5,
      guest_reviews: [{ rating: 1 }],
    });
    expect(reviews(page(2, 7))).toEqual({ ...first, review_count: 7, guest_reviews: [{ rating: 2 }] });
  });

  it('remembers a booking until the next one begins', () => {
    const { bookHotelSuccess, bookHotelFailure, clearBookHotel } = hotelActions.HotelCheckoutActions;
    const booked = bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:1' } });
    expect(after(booked, bookHotelFailure(refused)).hotelCheckout).toMatchObject({
      ...refused,
      success: true,
    });
    // No reducer handles 'init', so it yields the untouched initial state.
    expect(after(booked, clearBookHotel()).hotelCheckout).toEqual(after({ type: 'init' }).hotelCheckout);
  });

  it('knows whether the beacon runs', () => {
    const { setBeaconSessionId } = hotelActions.BeaconActions;
    expect(after(setBeaconSessionId({ sessionId: 'id' })).beacon).toEqual({
      sessionId: 'id',
      beaconStarted: true,
    });
    // An empty id is stored but does not count as running.
    expect(after(setBeaconSessionId({ sessionId: '' })).beacon).toEqual({
      sessionId: '',
      beaconStarted: false,
    });
  });
});
