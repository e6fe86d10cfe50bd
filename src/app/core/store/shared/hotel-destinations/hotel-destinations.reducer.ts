/*
 * Keeps the deal regions together with the status of their request; a successful load replaces the
 * list as a whole.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { DealRegion } from './deal-region.model';
import * as HotelDestinationsActions from './hotel-destinations.actions';

export interface HotelDestinationsState extends RequestState {
  /**
   * null at the start, before a load has answered; an empty list is an answer without regions.
   */
  destinations: DealRegion[] | null;
}

const initialState: HotelDestinationsState = { error: null, pending: false, destinations: null };

export const hotelDestinationsReducer = requestReducer(initialState, {
  request: HotelDestinationsActions.loadHotelDestination,
  success: HotelDestinationsActions.loadHotelDestinationSuccess,
  failure: HotelDestinationsActions.loadHotelDestinationFailure,
  answer: ({ destinations }) => ({ destinations }),
});
