/*
 * Asks the search service for the loads behind the given keys when a check is requested, then
 * hands the outcome back as an action; `FlightSelectionService` makes the same call itself, so its
 * checks don't pass through here.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { SearchFlightService } from '@app/flights/results/search-flight.service';
import * as FlightLoadAvailabilityActions from './flight-load-availability.actions';

@Injectable()
export class FlightLoadAvailabilityEffects {
  private readonly searchFlightService = inject(SearchFlightService);

  readonly checkFlightLoadAvailability$ = requestEffect({
    on: FlightLoadAvailabilityActions.checkFlightLoadAvailability,
    call: ({ toolkey, keys }) => this.searchFlightService.checkFlightLoadAvailability(toolkey, keys),
    success: (data) => FlightLoadAvailabilityActions.checkFlightLoadAvailabilitySuccess({ data }),
    failure: (error) => FlightLoadAvailabilityActions.checkFlightLoadAvailabilityFailure({ error }),
  });
}
