/*
 * Keeps the last loaded stay beside the error and pending state of its request, which
 * requestReducer manages from the three actions given to it. Asking sets the stay to null, so an
 * earlier one is not taken for the new one meanwhile.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import { HotelItinerary } from './hotel-itinerary.model';

export interface HotelItineraryState extends RequestState {
  hotelItinerary: HotelItinerary | null;
}

const initialState: HotelItineraryState = { error: null, pending: false, hotelItinerary: null };

export const hotelItineraryReducer = requestReducer(
  initialState,
  {
    request: HotelItineraryActions.getHotelItinerary,
    success: HotelItineraryActions.getHotelItinerarySuccess,
    failure: HotelItineraryActions.getHotelItineraryFailure,
    asked: { hotelItinerary: null },
    // Picks the stay out of the action, so that its type does not end up in the state.
    answer: ({ hotelItinerary }) => ({ hotelItinerary }),
  },
  on(HotelItineraryActions.clearHotelItinerary, (state) => ({ ...state, hotelItinerary: null })),
);
