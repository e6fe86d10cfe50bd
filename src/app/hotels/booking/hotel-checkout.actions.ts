import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { DuplicateBookingParams, HotelReservationResponse, SimilarBooking } from './hotel-booking.model';
import { HotelReservationRequest } from './reservation-request';

export const bookHotel = createAction(
  '[Hotel Checkout] Book Hotel',
  props<{
    params: HotelReservationRequest;
    coTravelers: CoTravelerInvitation[] | null;
    /** Which card of the home tab has led here, if one has. */
    remoteConfigParams?: Record<string, string | undefined>;
    /** A day; 0 when there is none. */
    bestPriceCar: number;
  }>(),
);
export const bookHotelSuccess = createAction(
  '[Hotel Checkout] Book Hotel Success',
  props<{ resp: HotelReservationResponse }>(),
);
export const bookHotelFailure = createAction('[Hotel Checkout] Book Hotel Failure', props<FailedResponse>());

/** Whoever has to hear of the booking has. */
export const newStayFollowedUp = createAction(
  '[Hotel Checkout] New Stay Followed Up',
  props<{ itineraryId: string }>(),
);

export const checkDuplicateBooking = createAction(
  '[Hotel Checkout] Check Reservation Duplicate ',
  props<{ params: DuplicateBookingParams }>(),
);
export const checkDuplicateBookingSuccess = createAction(
  '[Hotel Checkout] Check Reservation Success ',
  props<{ resp: SimilarBooking[] }>(),
);
export const checkDuplicateBookingFailure = createAction(
  '[Hotel Checkout] Checl Reservation Failure',
  props<FailedResponse>(),
);
