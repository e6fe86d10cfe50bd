/*
 * Sends the requests behind the hotel actions through `WatchlistService` and dispatches what came
 * of them. Every outcome of an add or a removal hands on the `hotelId` of its request, without
 * which the reducer could not end that hotel's pending mark. Failed changes may be followed by a
 * load that brings the list in line with the API.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelWatchlistActions from './hotel-watchlist.actions';
import { mayHaveGone } from './may-have-gone';
import { WatchlistService } from './watchlist.service';

@Injectable()
export class HotelWatchlistEffects {
  private readonly watchlistService = inject(WatchlistService);

  readonly getWatchlist$ = requestEffect({
    on: HotelWatchlistActions.loadHotelWatchlist,
    call: () => this.watchlistService.getHotelWatchers(),
    success: ({ data }) => HotelWatchlistActions.loadHotelWatchlistSuccess({ data }),
    failure: (error) => HotelWatchlistActions.loadHotelWatchlistFailure({ error }),
    latestOnly: true,
  });

  readonly addWatcher$ = requestEffect({
    on: HotelWatchlistActions.addWatcher,
    call: ({ params }) => this.watchlistService.createHotelWatchlist(params),
    success: (_answer, { hotelId }) => HotelWatchlistActions.addWatcherSuccess({ hotelId }),
    // It may be watched all the same, or was before.
    failure: (addError, { hotelId }) => [
      HotelWatchlistActions.addWatcherFailure({ hotelId, addError }),
      HotelWatchlistActions.loadHotelWatchlist(),
    ],
  });

  readonly removeWatcher$ = requestEffect({
    on: HotelWatchlistActions.removeWatcher,
    call: ({ id }) => this.watchlistService.deleteWatcher(id),
    // `id` is passed on so that only this stay leaves the list; without it the reducer would take
    // off by `hotel_id`.
    success: (_answer, { id, hotelId }) => HotelWatchlistActions.removeWatcherSuccess({ id, hotelId }),
    failure: (removeError, { hotelId }) => [
      HotelWatchlistActions.removeWatcherFailure({ hotelId, removeError }),
      ...(mayHaveGone(removeError) ? [HotelWatchlistActions.loadHotelWatchlist()] : []),
    ],
  });
}
