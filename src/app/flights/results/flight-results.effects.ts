/*
 * Links the actions of the results to the API: each start action becomes one call of the search
 * service, whose outcome goes back to the store as a success or a failure.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as FlightResultsActions from './flight-results.actions';
import { SearchFlightService } from './search-flight.service';

@Injectable()
export class FlightResultsEffects {
  private readonly searchFlightService = inject(SearchFlightService);

  readonly getFlights$ = requestEffect({
    on: FlightResultsActions.getFlights,
    call: ({ toolKey, search_id, segmentId }) =>
      this.searchFlightService.getFlights(toolKey, search_id, segmentId),
    // Wrapped under `searches`, the key that the reducer takes over into its state.
    success: (searches) => FlightResultsActions.getFlightSuccess({ searches }),
    failure: FlightResultsActions.getFlightFailed,
  });

  readonly selectFlight$ = requestEffect({
    on: FlightResultsActions.selectFlight,
    call: ({ toolKey, searchId, segmentId, params }) =>
      this.searchFlightService.selectFlight(toolKey, searchId, segmentId, params),
    success: (res) => FlightResultsActions.selectFlightSuccess({ res }),
    failure: FlightResultsActions.selectFlightFailure,
  });
}
