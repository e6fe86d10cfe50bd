import { createReducer, on } from '@ngrx/store';
import { mayBeDone } from '@app/core/http/failed-response';
import { refusedBy } from './hotel-booking.model';
import * as HotelCheckoutActions from './hotel-checkout.actions';

/** Who follows up a booking may come late, or after the next start: until then its stay waits here. */
export interface NewStaysState {
  /** Ids in the long form. */
  waiting: string[];
  /** What the member has booked already where they book now. */
  last: { place: string; stays: string[] };
  /** The same of bookings without an answer, by place: a stay that is found there later is new. */
  lost: Record<string, string[] | undefined>;
}

const initialState: NewStaysState = { waiting: [], last: { place: '', stays: [] }, lost: {} };

/** The booking at the last place has an answer, or waits for one: then `stays` are those before it. */
const lostWith = ({ last: { place }, lost }: NewStaysState, stays?: string[]) => ({
  lost: { ...lost, [place]: stays },
});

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
  // The app may be closed before the answer comes.
  on(HotelCheckoutActions.bookHotel, (state) => ({ ...state, ...lostWith(state, state.last.stays) })),
  on(HotelCheckoutActions.bookHotelSuccess, (state, { resp }) => ({
    ...state,
    ...lostWith(state),
    waiting: [...state.waiting, resp.itinerary_id],
  })),
  on(HotelCheckoutActions.bookHotelFailure, (state, failed) =>
    mayBeDone(failed, ...refusedBy) ? state : { ...state, ...lostWith(state) },
  ),
  on(HotelCheckoutActions.newStayFollowedUp, (state, { itineraryId }) => ({
    ...state,
    waiting: state.waiting.filter((stay) => stay !== itineraryId),
  })),
);
