export * as FlightWatchlistActions from './flight-watchlist.actions';
export * as HotelWatchlistActions from './hotel-watchlist.actions';
