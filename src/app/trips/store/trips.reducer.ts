/*
 * Defines the `trips` part of the store, whose one entry is kept by the hotel itinerary reducer.
 */
import { ActionReducerMap } from '@ngrx/store';
import { hotelItineraryReducer, HotelItineraryState } from '@app/trips/hotel/hotel-itinerary.reducer';

export const tripsFeatureKey = 'trips';

export interface TripsState {
  hotelItinerary: HotelItineraryState;
}

export const tripsReducers: ActionReducerMap<TripsState> = { hotelItinerary: hotelItineraryReducer };
