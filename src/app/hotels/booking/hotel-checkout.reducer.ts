/*
 * Holds the state of a hotel checkout in two separate reducers: one for the booking and its check
 * for duplicates, one for the room being booked. The booking and the check run side by side with a
 * loading flag each, but they share one `error`, so the later outcome of the two decides what it
 * says. Each reducer goes back to its starting object when its clear action arrives.
 */
import { createReducer, on } from '@ngrx/store';
import { ApiError, FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { Room } from '@app/hotels/details/rooms/room.model';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { SimilarBooking } from './hotel-booking.model';
import * as HotelCheckoutActions from './hotel-checkout.actions';
import * as RoomDetailsActions from './room-details.actions';

export interface HotelCheckoutState {
  error: ApiError | null;
  loading: boolean;
  /** Whether the last booking was made. */
  success: boolean;
  /**
   * Null until a check has been asked for, then true while it runs and false after either outcome.
   */
  loadingCheckDuplicate: boolean | null;
  /** Bookings of the same hotel for the same days. */
  response: SimilarBooking[] | null;
}

/** The room that the member books. */
export interface RoomDetailsState extends RequestState<FailedResponse> {
  room: Room | null;
  meta: HotelsMeta | null;
}

/**
 * Also what `clearBookHotel` returns, so that clearing leaves nothing of the former booking
 * behind.
 */
const noBooking: HotelCheckoutState = {
  error: null,
  loading: false,
  response: null,
  loadingCheckDuplicate: null,
  success: false,
};

export const hotelCheckoutReducer = createReducer(
  noBooking,
  on(HotelCheckoutActions.bookHotel, (state) => ({ ...state, loading: true })),
  on(HotelCheckoutActions.bookHotelSuccess, (state) => ({
    ...state,
    error: null,
    loading: false,
    success: true,
  })),
  on(HotelCheckoutActions.bookHotelFailure, (state, { error }) => ({ ...state, error, loading: false })),
  on(HotelCheckoutActions.checkDuplicateBooking, (state) => ({ ...state, loadingCheckDuplicate: true })),
  on(HotelCheckoutActions.checkDuplicateBookingSuccess, (state, { resp }) => ({
    ...state,
    response: resp,
    loadingCheckDuplicate: false,
    error: null,
  })),
  on(HotelCheckoutActions.checkDuplicateBookingFailure, (state, { error }) => ({
    ...state,
    error,
    loadingCheckDuplicate: false,
  })),
  on(HotelCheckoutActions.clearBookHotel, () => noBooking),
);

const noRoom: RoomDetailsState = { error: null, pending: false, room: null, meta: null };

/**
 * A new request names `room` and `error` as the parts to empty, so the former room does not pass
 * for the one asked for.
 */
export const roomDetailsReducer = requestReducer(
  noRoom,
  {
    request: RoomDetailsActions.getRoom,
    success: RoomDetailsActions.getRoomSuccess,
    failure: RoomDetailsActions.getRoomFailure,
    asked: { room: null, error: null },
    answer: ({ room, meta }) => ({ room, meta }),
  },
  on(RoomDetailsActions.clearRoom, () => noRoom),
);
