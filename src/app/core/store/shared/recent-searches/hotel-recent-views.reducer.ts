/*
 * Keeps the recently viewed hotels whose stay is still to come, with the state of their request.
 */
import { on } from '@ngrx/store';
import { dayFromToday, readDay } from '@app/core/dates/day';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelRecentViewsApiActions from './hotel-recent-views-api.actions';
import * as HotelRecentViewsActions from './hotel-recent-views.actions';
import { RecentHotelView } from './recent-search.model';

export interface HotelRecentViewsState extends RequestState {
  destinations: RecentHotelView[];
  loaded: boolean;
}

const initialState: HotelRecentViewsState = { destinations: [], pending: false, error: null, loaded: false };

/**
 * The filter reads the state, so `answer` must have stored the new list before it runs. The
 * comparison is strict: a check-in equal to dayFromToday() is dropped, one a day later stays. A
 * view without a destination goes too, whatever its date.
 */
export const hotelRecentViewsReducer = requestReducer(
  initialState,
  {
    request: HotelRecentViewsActions.loadHotelRecentViews,
    success: HotelRecentViewsApiActions.loadSuccess,
    failure: HotelRecentViewsApiActions.loadFailure,
    answer: ({ destinations }) => ({ destinations, loaded: true }),
  },
  // Of stays that have begun nobody needs the hotel any more.
  on(HotelRecentViewsApiActions.loadSuccess, (state) => ({
    ...state,
    destinations: state.destinations.filter(
      ({ destination, checkin }) => destination && (readDay(checkin) ?? '') > dayFromToday(),
    ),
  })),
);
