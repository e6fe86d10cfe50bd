export * as HotelWatchlistActions from './hotel-watchlist.actions';
