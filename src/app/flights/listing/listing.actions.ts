/*
 * Names the requests to load, cancel or modify a listing's booking, each with its success and its
 * failure. A request carries what the service call needs, and BookingEffects answers it with one
 * of the other two. Of these answers bookingReducer files those to cancelling and modifying.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { BookingPage } from '@app/flights/booking/booking-page.model';

export const getBooking = createAction(
  '[Listing] Get Booking',
  props<{ toolkey: string; searchId: string; params: { allotment_selected?: string } }>(),
);
export const getBookingSuccess = createAction(
  '[Listing] Get Booking Success',
  props<{ data: BookingPage }>(),
);
/**
 * The fields of the failure lie on the action itself, beside its type. The failures of cancelling
 * and modifying nest them under `error`, so a handler for one kind cannot read the other.
 */
export const getBookingFailure = createAction('[Listing] Get Booking Failure', props<FailedResponse>());

export const cancelListing = createAction(
  '[Listing] Cancel Listing',
  props<{ toolKey: string; listingId: string }>(),
);
export const cancelListingSuccess = createAction(
  '[Listing] Cancel Listing Success',
  props<{ cancel: { message: string } }>(),
);
export const cancelListingFailure = createAction(
  '[Listing] Cancel Listing Failure',
  props<{ error: FailedResponse }>(),
);

export const modifyListing = createAction(
  '[Listing] Modify Listing',
  props<{ toolKey: string; listingId: string; listingHash: string | boolean }>(),
);
export const modifyListingSuccess = createAction(
  '[Listing] Modify Listing Success',
  props<{ modify: { redirect: string } }>(),
);
export const modifyListingFailure = createAction(
  '[Listing] Modify Listing Failure',
  props<{ error: FailedResponse }>(),
);
