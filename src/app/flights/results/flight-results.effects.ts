import { inject, Injectable } from '@angular/core';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import * as FlightResultsActions from './flight-results.actions';
import { SearchFlightService } from './search-flight.service';

/** A search ends with the flights of its first segment. */
@Injectable()
export class FlightResultsEffects {
  private readonly searchFlightService = inject(SearchFlightService);

  readonly search$ = requestEffect({
    on: FlightResultsActions.search,
    call: ({ toolKey, params }) => this.searchFlightService.search(toolKey, params),
    success: (answer, { toolKey }) => FlightResultsActions.searchSuccess({ ...answer, toolKey }),
    failure: FlightResultsActions.searchFailure,
  });

  readonly searchSuccess$ = chainEffect(FlightResultsActions.searchSuccess, ({ toolKey, search_id }) =>
    FlightResultsActions.getFlights({ toolKey, search_id, segmentId: '1' }),
  );

  readonly getFlights$ = requestEffect({
    on: FlightResultsActions.getFlights,
    call: ({ toolKey, search_id, segmentId }) =>
      this.searchFlightService.getFlights(toolKey, search_id, segmentId),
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
