import { inject, Injectable } from '@angular/core';
import { isRefusal } from '@app/core/http/failed-response';
import { requestEffect } from '@app/core/store/request-effect';
import * as FlightWatchlistActions from './flight-watchlist.actions';
import { WatchlistService } from './watchlist.service';

/** A change that fails may have been made all the same, or before, elsewhere: then the list is loaded again. */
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
    success: (_answer, { flightId }) => FlightWatchlistActions.createFlightWatchlistSuccess({ flightId }),
    failure: (createError) => [
      FlightWatchlistActions.createFlightWatchlistFailure({ createError }),
      FlightWatchlistActions.loadFlightWatchlist(),
    ],
  });

  readonly removeWatcher$ = requestEffect({
    on: FlightWatchlistActions.removeWatcher,
    call: ({ id }) => this.watchlistService.deleteFlightWatcher(id),
    success: (_answer, { flightId }) => FlightWatchlistActions.removeWatcherSuccess({ flightId }),
    failure: (removeError) => {
      const failure = FlightWatchlistActions.removeWatcherFailure({ removeError });
      // The cards would lose what their members had checked: that is only worth it where the flight may have gone.
      const isStillThere = isRefusal(removeError) && removeError.status !== 404;
      return isStillThere ? failure : [failure, FlightWatchlistActions.loadFlightWatchlist()];
    },
  });

  readonly updateFlightWatchlist$ = requestEffect({
    on: FlightWatchlistActions.updateWatcher,
    call: ({ id }) => this.watchlistService.updateFlightLoadWatcher(id),
    success: (response, { flightId }) => FlightWatchlistActions.updateWatcherSuccess({ response, flightId }),
    failure: (updateError, { flightId }) =>
      FlightWatchlistActions.updateWatcherFailure({ updateError, flightId }),
  });
}
