/*
 * Keeps one hotel's details in the store, with the error and pending state of their request. The
 * three actions of the request go to requestReducer, and clearing is a case added to it.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelDetailsActions from './hotel-details.actions';
import { HotelDetails } from './hotel-details.model';

export interface HotelDetailsState extends RequestState {
  /**
   * Null at the start and after clearing, which leaves error and pending untouched.
   */
  hotelDetails: HotelDetails | null;
}

const initialState: HotelDetailsState = { error: null, pending: false, hotelDetails: null };

export const hotelDetailsReducer = requestReducer(
  initialState,
  {
    request: HotelDetailsActions.loadHotelDetails,
    success: HotelDetailsActions.loadHotelDetailsSuccess,
    failure: HotelDetailsActions.loadHotelDetailsFailure,
    answer: ({ hotelDetails }) => ({ hotelDetails }),
  },
  on(HotelDetailsActions.clearHotelDetails, (state) => ({ ...state, hotelDetails: null })),
);
