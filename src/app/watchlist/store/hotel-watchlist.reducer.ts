/*
 * Keeps the watched stays and, by hotel key, whether a change is under way. `requestReducer`
 * handles the load actions; adding and removing set a key to true, and their success or failure
 * sets it to false. A successful add does not extend the list: the new stay appears with the next
 * load.
 */
import { on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelWatchlistActions from './hotel-watchlist.actions';
import { HotelWatcher } from './hotel-watchlist.model';

export interface HotelWatchlistState extends RequestState<FailedResponse> {
  /** null until it is first loaded. */
  watchlist: HotelWatcher[] | null;
  /** Whether a hotel is being added or removed, by its key. */
  updatePending: Record<string, boolean>;
}

const initialState: HotelWatchlistState = {
  error: null,
  pending: false,
  watchlist: null,
  updatePending: {},
};

/**
 * Copies the record, so that other hotels keep their marks. A finished key stays in it as false: {
 * H7: true, H42: true } becomes { H7: false, H42: true } once H7 is done.
 */
const pendingOf = ({ updatePending }: HotelWatchlistState, hotelId: string, isPending: boolean) => ({
  ...updatePending,
  [hotelId]: isPending,
});

/**
 * A removal that succeeds while `watchlist` is null leaves it null, so "not loaded" is never
 * mistaken for "empty".
 */
export const hotelWatchlistReducer = requestReducer(
  initialState,
  {
    request: HotelWatchlistActions.loadHotelWatchlist,
    success: HotelWatchlistActions.loadHotelWatchlistSuccess,
    failure: HotelWatchlistActions.loadHotelWatchlistFailure,
    answer: ({ data }) => ({ watchlist: data }),
  },
  on(HotelWatchlistActions.addWatcher, HotelWatchlistActions.removeWatcher, (state, { hotelId }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, true),
  })),
  on(
    HotelWatchlistActions.addWatcherSuccess,
    HotelWatchlistActions.addWatcherFailure,
    HotelWatchlistActions.removeWatcherFailure,
    (state, { hotelId }) => ({ ...state, updatePending: pendingOf(state, hotelId, false) }),
  ),
  on(HotelWatchlistActions.removeWatcherSuccess, (state, { hotelId, id }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, false),
    watchlist:
      state.watchlist &&
      state.watchlist.filter((watcher) =>
        id === undefined ? watcher.hotel_id !== hotelId : watcher.id !== id,
      ),
  })),
  on(HotelWatchlistActions.clearWatcherPending, () => initialState),
);
