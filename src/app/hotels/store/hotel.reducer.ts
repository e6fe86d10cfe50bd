import { ActionReducerMap } from '@ngrx/store';
import { beaconReducer, BeaconState } from '@app/core/fraud/beacon.reducer';
import {
  hotelCheckoutReducer,
  HotelCheckoutState,
  roomDetailsReducer,
  RoomDetailsState,
} from '@app/hotels/booking/hotel-checkout.reducer';
import { newStaysReducer, NewStaysState } from '@app/hotels/booking/new-stays.reducer';
import {
  allInclusivesReducer,
  AllInclusivesState,
  recommendedDestinationsReducer,
  RecommendedDestinationsState,
} from '@app/hotels/destinations/destinations.reducer';
import { hotelDetailsReducer, HotelDetailsState } from '@app/hotels/details/hotel-details.reducer';
import {
  hotelReviewReducer,
  HotelReviewState,
  hotelReviewsReducer,
  HotelReviewsState,
} from '@app/hotels/details/reviews/hotel-reviews.reducer';
import { hotelFiltersReducer, HotelFiltersState } from '@app/hotels/results/filters/hotel-filters.reducer';
import {
  stealthCreditsReducer,
  StealthCreditsState,
} from '@app/hotels/stealth-credits/stealth-credits.reducer';

export const hotelFeatureKey = 'hotel';

/** Kept on the device under these names. */
export interface HotelState {
  stealthCredits: StealthCreditsState;
  hotelCheckout: HotelCheckoutState;
  newStays: NewStaysState;
  hotelDetails: HotelDetailsState;
  hotelReviews: HotelReviewsState;
  roomDetails: RoomDetailsState;
  hotelAllInclusive: AllInclusivesState;
  hotelRecommended: RecommendedDestinationsState;
  HotelFilters: HotelFiltersState;
  hotelReview: HotelReviewState;
  beacon: BeaconState;
}

export const hotelReducers: ActionReducerMap<HotelState> = {
  stealthCredits: stealthCreditsReducer,
  hotelCheckout: hotelCheckoutReducer,
  newStays: newStaysReducer,
  hotelDetails: hotelDetailsReducer,
  hotelReviews: hotelReviewsReducer,
  roomDetails: roomDetailsReducer,
  hotelAllInclusive: allInclusivesReducer,
  hotelRecommended: recommendedDestinationsReducer,
  HotelFilters: hotelFiltersReducer,
  hotelReview: hotelReviewReducer,
  beacon: beaconReducer,
};
