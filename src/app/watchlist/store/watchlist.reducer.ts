/*
 * Joins the hotel and flight reducers under one feature key; the property names here are those by
 * which the selectors reach each part.
 */
import { ActionReducerMap } from '@ngrx/store';
import { flightWatchlistReducer, FlightWatchlistState } from './flight-watchlist.reducer';
import { hotelWatchlistReducer, HotelWatchlistState } from './hotel-watchlist.reducer';

export const watchlistFeatureKey = 'watchlist';

export interface WatchlistState {
  hotelWatchlist: HotelWatchlistState;
  flightWatchlist: FlightWatchlistState;
}

export const watchlistReducers: ActionReducerMap<WatchlistState> = {
  hotelWatchlist: hotelWatchlistReducer,
  flightWatchlist: flightWatchlistReducer,
};
