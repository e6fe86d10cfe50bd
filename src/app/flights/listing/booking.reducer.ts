import { createReducer, on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RequestState } from '@app/core/store/request-reducer';
import * as ListingActions from './listing.actions';

/** The page of a booking, and what became of a listing. All three requests share `pending` and `error`. */
export interface BookingState extends RequestState<FailedResponse> {
  data: object | null;
  cancel: { message: string } | null;
  modify: { redirect: string } | null;
}

const initialState: BookingState = { error: null, data: null, pending: false, cancel: null, modify: null };
const done = { pending: false, error: null };

export const bookingReducer = createReducer(
  initialState,
  on(ListingActions.getBooking, ListingActions.cancelListing, ListingActions.modifyListing, (state) => ({
    ...state,
    pending: true,
  })),
  on(ListingActions.getBookingSuccess, (state, { data }) => ({ ...state, ...done, data })),
  on(ListingActions.cancelListingSuccess, (state, { cancel }) => ({ ...state, ...done, cancel })),
  on(ListingActions.modifyListingSuccess, (state, { modify }) => ({ ...state, ...done, modify })),
  on(ListingActions.getBookingFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
    data: null,
  })),
  on(ListingActions.cancelListingFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
    cancel: null,
  })),
  on(ListingActions.modifyListingFailure, (state, { error }) => ({
    ...state,
    error,
    pending: false,
    modify: null,
  })),
  on(ListingActions.clearBooking, () => initialState),
);
