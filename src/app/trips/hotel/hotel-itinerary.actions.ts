/*
 * Declares the actions of one request for a stay: the question carries an id, the answer the stay
 * or the failed response. NgRx tells actions apart by their type text, so each must stay unique.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelItinerary } from './hotel-itinerary.model';

export const getHotelItinerary = createAction(
  '[Hotel Itinerary] Get Hotel Itinerary',
  props<{ itineraryId: string }>(),
);
export const getHotelItinerarySuccess = createAction(
  '[Hotel Itinerary] Get Hotel Itinerary Success',
  props<{ hotelItinerary: HotelItinerary }>(),
);
export const getHotelItineraryFailure = createAction(
  '[Hotel Itinerary] Get Hotel Itinerary Failure',
  props<FailedResponse>(),
);
