/*
 * Turns the request actions of the watched flights into calls of `WatchlistService`, and their
 * answers into success or failure actions for the reducer. A failed change can also dispatch a
 * load, which then runs through `getWatchlist$` like one asked for by a page.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as FlightWatchlistActions from './flight-watchlist.actions';
import { mayHaveGone } from './may-have-gone';
import { WatchlistService } from './watchlist.service';

@Injectable()
export class FlightWatchlistEffects {
  private readonly watchlistService = inject(WatchlistService);

  readonly getWatchlist$ = requestEffect({
    on: FlightWatchlistActions.loadFlightWatchlist,
    call: () => this.watchlistService.getFlightWatchers(),
    success: (response) => FlightWatchlistActions.loadFlightWatchlistSuccess({ response }),
    failure: (error) => FlightWatchlistActions.loadFlightWatchlistFailure({ error }),
    latestOnly: true,
  });

  readonly createFlightWatchlist$ = requestEffect({
    on: FlightWatchlistActions.createFlightWatchlist,
    call: ({ toolkey, params }) => this.watchlistService.createFlightWatchlist(toolkey, params),
    // The answer's content is not used: the reducer builds the entry from `flightId`, so it has no
    // ids until a load.
    success: (_answer, { flightId }) => FlightWatchlistActions.createFlightWatchlistSuccess({ flightId }),
    // It may be watched all the same, or was before.
    failure: (createError, { flightId }) => [
      FlightWatchlistActions.createFlightWatchlistFailure({ createError, flightId }),
      FlightWatchlistActions.loadFlightWatchlist(),
    ],
  });

  readonly removeWatcher$ = requestEffect({
    on: FlightWatchlistActions.removeWatcher,
    // `id` is the `api_id` that goes into the address; `flightId` is the other id, by which the
    // reducer finds the entry.
    call: ({ id }) => this.watchlistService.deleteFlightWatcher(id),
    success: (_answer, { flightId }) => FlightWatchlistActions.removeWatcherSuccess({ flightId }),
    failure: (removeError) => [
      FlightWatchlistActions.removeWatcherFailure({ removeError }),
      ...(mayHaveGone(removeError) ? [FlightWatchlistActions.loadFlightWatchlist()] : []),
    ],
  });
}
