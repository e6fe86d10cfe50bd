import { createReducer, on } from '@ngrx/store';
import { isRefusal, wasNotSent } from '@app/core/http/failed-response';
import { refusedBy } from './hotel-booking.model';
import * as HotelCheckoutActions from './hotel-checkout.actions';

/** Who follows up a booking may come late, or after the next start: until then its stay waits here. */
export interface NewStaysState {
  /** Ids in the long form. */
  waiting: string[];
  /** What the member has booked already where they book now. */
  last: { place: string; stays: string[] };
  /** The same of bookings whose answer got lost, by place: a stay that is found there later is new. */
  lost: Record<string, string[]>;
}

const initialState: NewStaysState = { waiting: [], last: { place: '', stays: [] }, lost: {} };

export const newStaysReducer = createReducer(
  initialState,
  on(HotelCheckoutActions.checkDuplicateBooking, (state, { params: { hotelId, checkIn, checkOut } }) => ({
    ...state,
    last: { place: [hotelId, checkIn, checkOut].join(), stays: [] },
  })),
  on(HotelCheckoutActions.checkDuplicateBookingSuccess, ({ waiting, last: { place }, lost }, { resp }) => {
    const stays = resp.flatMap(({ itinerary_id }) => itinerary_id ?? []);
    const { [place]: before = stays, ...others } = lost;
    const found = stays.filter((stay) => !before.includes(stay));
    return {
      waiting: [...waiting, ...found],
      last: { place, stays },
      lost: found.length ? others : lost,
    };
  }),
  on(HotelCheckoutActions.bookHotelSuccess, (state, { resp }) => ({
    ...state,
    waiting: [...state.waiting, resp.itinerary_id],
  })),
  on(HotelCheckoutActions.bookHotelFailure, (state, failed) => {
    if (isRefusal(failed, ...refusedBy) || wasNotSent(failed)) return state;
    const { place, stays } = state.last;
    return { ...state, lost: { ...state.lost, [place]: stays } };
  }),
  on(HotelCheckoutActions.newStayFollowedUp, (state, { itineraryId }) => ({
    ...state,
    waiting: state.waiting.filter((stay) => stay !== itineraryId),
  })),
);
