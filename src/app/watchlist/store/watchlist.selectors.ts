/*
 * Gives components their views of the watchlist state: the whole, each of its two parts, and
 * single fields of these. All but the last selector come from `featureSelectors` with the key
 * under which the state is registered. The last reads the signed-in account instead.
 */
import { createSelector } from '@ngrx/store';
import { INVITED_MEMBERS_AIRLINE_CODE } from '@app/core/settings/constants.service';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { featureSelectors } from '@app/core/store/feature-selectors';
import { watchlistFeatureKey, WatchlistState } from './watchlist.reducer';

const { all, slice, field } = featureSelectors<WatchlistState>(watchlistFeatureKey);

export const selectWatchlistState = all;

export const selectHotelWatchlistState = slice('hotelWatchlist');
/**
 * null before the first load, unlike the flights' list, which starts empty.
 */
export const selectHotelWatchlist = field('hotelWatchlist', 'watchlist');
export const selectHotelWatchlistPending = field('hotelWatchlist', 'pending');
export const selectHotelWatchlistError = field('hotelWatchlist', 'error');
/**
 * A record by hotel key; a hotel that was never changed has no entry, so its value is undefined,
 * not false.
 */
export const selectHotelWatcherUpdatePending = field('hotelWatchlist', 'updatePending');

export const selectFlightWatchlistState = slice('flightWatchlist');
export const selectFlightWatchlist = field('flightWatchlist', 'watchlist');
export const selectFlightWatchlistPending = field('flightWatchlist', 'pending');
/**
 * Holds the JSON keys of flights, so a screen must look one up by the very same text it
 * dispatched.
 */
export const selectFlightsBeingWatched = field('flightWatchlist', 'creating');

/** Who it was, in the analytics events of all that adds to the watchlist or shows it. */
export const selectAnalyticsMember = createSelector(selectAccount, (account) => ({
  user_id: account?.id || account?.idMembers,
  is_invited: account?.airlineCode === INVITED_MEMBERS_AIRLINE_CODE,
}));
