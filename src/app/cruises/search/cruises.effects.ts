/*
 * Answers the action that asks for search filters with a call to the cruise engine, and turns the
 * outcome into a success or failure action for the store.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { CruisesService } from './cruises.service';
import {
  loadCruiseSearchFilters,
  loadCruiseSearchFiltersFailure,
  loadCruiseSearchFiltersSuccess,
} from './search-filters.actions';

@Injectable()
export class CruisesEffects {
  private readonly cruisesService = inject(CruisesService);

  readonly loadSearchFilters$ = requestEffect({
    on: loadCruiseSearchFilters,
    call: ({ params }) => this.cruisesService.getSearchCriteria(params),
    success: (response) => loadCruiseSearchFiltersSuccess({ response }),
    // A failure holds its address, and that the member's pin.
    failure: () => loadCruiseSearchFiltersFailure({ error: null }),
    latestOnly: true,
    // A request that logout cancels ends as a failure too, or the state would stay pending.
    cutOff: () => loadCruiseSearchFiltersFailure({ error: null }),
  });
}
