/*
 * Sends a seat check to the search service and turns its answer or failure into an action that the
 * availability reducer listens to.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { SearchFlightService } from '@app/flights/results/search-flight.service';
import * as FlightAvailabilityActions from './flight-availability.actions';

@Injectable()
export class FlightAvailabilityEffects {
  private readonly searchFlightService = inject(SearchFlightService);

  readonly checkAvailability$ = requestEffect({
    on: FlightAvailabilityActions.checkAvailability,
    call: ({ toolkey, keys }) => this.searchFlightService.checkAvailability(toolkey, keys),
    // Both creators take props, so the answer and the error are each wrapped first.
    success: (data) => FlightAvailabilityActions.checkAvailabilitySuccess({ data }),
    failure: (error) => FlightAvailabilityActions.checkAvailabilityFailure({ error }),
  });
}
