/*
 * Keeps the outcome of cancelling or modifying a listing. A request raises `pending`, and its
 * success or failure lowers it and files the answer or the error. Loading the booking does not
 * touch this state.
 */
import { createReducer, on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RequestState } from '@app/core/store/request-reducer';
import * as ListingActions from './listing.actions';

/** What became of a listing. Both requests share `pending` and `error`. */
export interface BookingState extends RequestState<FailedResponse> {
  cancel: { message: string } | null;
  modify: { redirect: string } | null;
}

const initialState: BookingState = { error: null, pending: false, cancel: null, modify: null };
/**
 * Spread after the old state, so that a success also clears the error of an earlier failure. A new
 * request alone leaves that error standing.
 */
const done = { pending: false, error: null };

export const bookingReducer = createReducer(
  initialState,
  on(ListingActions.cancelListing, ListingActions.modifyListing, (state) => ({ ...state, pending: true })),
  on(ListingActions.cancelListingSuccess, (state, { cancel }) => ({ ...state, ...done, cancel })),
  on(ListingActions.modifyListingSuccess, (state, { modify }) => ({ ...state, ...done, modify })),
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
);
