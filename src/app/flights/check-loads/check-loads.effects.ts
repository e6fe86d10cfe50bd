/*
 * Connects the actions for kept searches with the HTTP service. Each effect takes one starting
 * action, passes its fields to the matching service method and names the actions for success and
 * failure. Nothing is stored here; that is left to the reducer.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as CheckLoadsActions from './check-loads.actions';
import { CheckLoadsService } from './check-loads.service';

@Injectable()
export class CheckLoadsEffects {
  private readonly checkLoadsService = inject(CheckLoadsService);

  readonly saveSearch$ = requestEffect({
    on: CheckLoadsActions.saveSearch,
    call: ({ toolKey, params }) => this.checkLoadsService.saveSearch(toolKey, params),
    // The reply is dropped, as the success action has no field for it.
    success: () => CheckLoadsActions.saveSearchSuccess(),
    failure: CheckLoadsActions.saveSearchFailure,
  });

  readonly getSearches$ = requestEffect({
    on: CheckLoadsActions.getSearches,
    call: ({ toolKey }) => this.checkLoadsService.getSearches(toolKey),
    // The service returns the bare list, which is wrapped under the name that the reducer reads.
    success: (savedSearches) => CheckLoadsActions.getSearchesSuccess({ savedSearches }),
    failure: CheckLoadsActions.getSearchesFailure,
  });

  readonly getSearchById$ = requestEffect({
    on: CheckLoadsActions.getSearchById,
    call: ({ toolKey, id }) => this.checkLoadsService.getSearchById(toolKey, id),
    success: (search) => CheckLoadsActions.getSearchByIdSuccess({ search }),
    failure: CheckLoadsActions.getSearchByIdFailure,
  });

  readonly deleteSearch$ = requestEffect({
    on: CheckLoadsActions.deleteSearch,
    call: ({ toolKey, id }) => this.checkLoadsService.delete(toolKey, id),
    // Doesn't tell which search is gone; whoever needs the `id` has it from the starting action.
    success: () => CheckLoadsActions.deleteSearchSuccess(),
    failure: CheckLoadsActions.deleteSearchFailure,
  });
}
