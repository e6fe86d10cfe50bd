import { on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as HotelWatchlistActions from './hotel-watchlist.actions';
import { HotelWatcher } from './hotel-watchlist.model';

export interface HotelWatchlistState extends RequestState<FailedResponse> {
  /** null until it is first loaded. */
  watchlist: HotelWatcher[] | null;
  meta: unknown;
  addSuccess: boolean;
  addError: FailedResponse | null;
  removeSuccess: boolean;
  removeError: FailedResponse | null;
  /** Whether a hotel is being added or removed, by its key. */
  updatePending: Record<string, boolean>;
}

const initialState: HotelWatchlistState = {
  error: null,
  pending: false,
  watchlist: null,
  meta: null,
  addSuccess: false,
  addError: null,
  removeError: null,
  removeSuccess: false,
  updatePending: {},
};

const pendingOf = ({ updatePending }: HotelWatchlistState, hotelId: string, isPending: boolean) => ({
  ...updatePending,
  [hotelId]: isPending,
});

export const hotelWatchlistReducer = requestReducer(
  initialState,
  {
    request: HotelWatchlistActions.loadHotelWatchlist,
    success: HotelWatchlistActions.loadHotelWatchlistSuccess,
    failure: HotelWatchlistActions.loadHotelWatchlistFailure,
    answer: ({ data, meta = null }) => ({ watchlist: data, meta }),
  },
  on(HotelWatchlistActions.addWatcher, (state, { hotelId }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, true),
    addSuccess: false,
  })),
  on(HotelWatchlistActions.addWatcherSuccess, (state, { hotelId }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, false),
    addError: null,
    addSuccess: true,
  })),
  on(HotelWatchlistActions.addWatcherFailure, (state, { hotelId, addError }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, false),
    addError,
  })),
  on(HotelWatchlistActions.removeWatcher, (state, { hotelId }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, true),
    removeSuccess: false,
  })),
  on(HotelWatchlistActions.removeWatcherSuccess, (state, { hotelId, id }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, false),
    watchlist:
      state.watchlist &&
      state.watchlist.filter((watcher) =>
        id === undefined ? watcher.hotel_id !== hotelId : watcher.id !== id,
      ),
    removeError: null,
    removeSuccess: true,
  })),
  on(HotelWatchlistActions.removeWatcherFailure, (state, { hotelId, removeError }) => ({
    ...state,
    updatePending: pendingOf(state, hotelId, false),
    removeError,
  })),
  on(HotelWatchlistActions.clearWatcherPending, () => initialState),
);
