import { ActionReducerMap } from '@ngrx/store';
import { hotelWatchlistReducer, HotelWatchlistState } from './hotel-watchlist.reducer';

export const watchlistFeatureKey = 'watchlist';

export interface WatchlistState {
  hotelWatchlist: HotelWatchlistState;
}

export const watchlistReducers: ActionReducerMap<WatchlistState> = { hotelWatchlist: hotelWatchlistReducer };
