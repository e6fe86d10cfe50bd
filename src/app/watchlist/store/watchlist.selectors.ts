import { featureSelectors } from '@app/core/store/feature-selectors';
import { watchlistFeatureKey, WatchlistState } from './watchlist.reducer';

const { slice, field } = featureSelectors<WatchlistState>(watchlistFeatureKey);

export const selectHotelWatchlistState = slice('hotelWatchlist');
export const selectHotelWatchlist = field('hotelWatchlist', 'watchlist');
export const selectHotelWatchlistPending = field('hotelWatchlist', 'pending');
export const selectHotelWatchlistError = field('hotelWatchlist', 'error');
export const selectHotelWatcherUpdatePending = field('hotelWatchlist', 'updatePending');
export const selectAddHotelWatcherSuccess = field('hotelWatchlist', 'addSuccess');
export const selectRemoveHotelWatcherSuccess = field('hotelWatchlist', 'removeSuccess');
export const selectRemoveHotelWatcherError = field('hotelWatchlist', 'removeError');
