import { ActionReducerMap } from '@ngrx/store';
import { beaconReducer, BeaconState } from '@app/core/fraud/beacon.reducer';
import { newStaysReducer, NewStaysState } from '@app/hotels/booking/new-stays.reducer';
import {
  creditHistoryReducer,
  CreditHistoryState,
  creditsReducer,
  CreditsState,
} from '@app/hotels/credits/credits.reducer';
import { stealthCreditsReducer, StealthCreditsState } from '@app/hotels/credits/stealth-credits.reducer';
import {
  allInclusivesReducer,
  AllInclusivesState,
  recommendedDestinationsReducer,
  RecommendedDestinationsState,
} from '@app/hotels/destinations/destinations.reducer';
import { hotelFiltersReducer, HotelFiltersState } from '@app/hotels/results/filters/hotel-filters.reducer';

export const hotelFeatureKey = 'hotel';

/** Kept on the device under these names. */
export interface HotelState {
  credits: CreditsState;
  creditHistory: CreditHistoryState;
  stealthCredits: StealthCreditsState;
  newStays: NewStaysState;
  hotelAllInclusive: AllInclusivesState;
  hotelRecommended: RecommendedDestinationsState;
  HotelFilters: HotelFiltersState;
  beacon: BeaconState;
}

export const hotelReducers: ActionReducerMap<HotelState> = {
  credits: creditsReducer,
  creditHistory: creditHistoryReducer,
  stealthCredits: stealthCreditsReducer,
  newStays: newStaysReducer,
  hotelAllInclusive: allInclusivesReducer,
  hotelRecommended: recommendedDestinationsReducer,
  HotelFilters: hotelFiltersReducer,
  beacon: beaconReducer,
};
