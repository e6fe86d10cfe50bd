import { on } from '@ngrx/store';
import dayjs from 'dayjs';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelRecentViewsApiActions from './hotel-recent-views-api.actions';
import * as HotelRecentViewsActions from './hotel-recent-views.actions';
import { RecentHotelView } from './recent-search.model';

export interface HotelRecentViewsState extends RequestState {
  destinations: RecentHotelView[];
  loaded: boolean;
}

const initialState: HotelRecentViewsState = { destinations: [], pending: false, error: null, loaded: false };

export const hotelRecentViewsReducer = requestReducer(
  initialState,
  {
    request: HotelRecentViewsActions.loadHotelRecentViews,
    success: HotelRecentViewsApiActions.loadSuccess,
    failure: HotelRecentViewsApiActions.loadFailure,
    asked: { destinations: [], error: null },
    answer: ({ destinations }) => ({ destinations, loaded: true }),
    failed: { destinations: [], loaded: false },
  },
  on(HotelRecentViewsActions.removeInvalidHotelRecentViews, (state) => ({
    ...state,
    destinations: state.destinations.filter(
      ({ destination, checkin }) => destination && dayjs(checkin).isAfter(dayjs()),
    ),
  })),
);
