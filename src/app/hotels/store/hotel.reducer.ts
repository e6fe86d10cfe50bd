/*
 * Joins the reducers of the hotel pages into one feature state. The interface gives each slice its
 * name and type, and the map assigns the reducer that owns it; an action reaches all of them.
 */
import { ActionReducerMap } from '@ngrx/store';
import { beaconReducer, BeaconState } from '@app/core/fraud/beacon.reducer';
import { newStaysReducer, NewStaysState } from '@app/hotels/booking/new-stays.reducer';
import {
  allInclusivesReducer,
  AllInclusivesState,
  recommendedDestinationsReducer,
  RecommendedDestinationsState,
} from '@app/hotels/destinations/destinations.reducer';
import { hotelFiltersReducer, HotelFiltersState } from '@app/hotels/results/filters/hotel-filters.reducer';
import {
  stealthCreditsReducer,
  StealthCreditsState,
} from '@app/hotels/stealth-credits/stealth-credits.reducer';

export const hotelFeatureKey = 'hotel';

/** Kept on the device under these names. */
export interface HotelState {
  stealthCredits: StealthCreditsState;
  newStays: NewStaysState;
  hotelAllInclusive: AllInclusivesState;
  hotelRecommended: RecommendedDestinationsState;
  HotelFilters: HotelFiltersState;
  beacon: BeaconState;
}

/**
 * The type asks for one reducer under each key of HotelState, so a slice is added or renamed in
 * both places, and in the selectors that name it.
 */
export const hotelReducers: ActionReducerMap<HotelState> = {
  stealthCredits: stealthCreditsReducer,
  newStays: newStaysReducer,
  hotelAllInclusive: allInclusivesReducer,
  hotelRecommended: recommendedDestinationsReducer,
  HotelFilters: hotelFiltersReducer,
  beacon: beaconReducer,
};
