/*
 * Fetches recent car searches when loadCarRecentSearches is dispatched and hands the answer's data
 * on, unfiltered, as recentSearches.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as CarRecentSearchesActions from './car-recent-searches.actions';
import { RecentSearchesService } from './recent-searches.service';

/**
 * Has no providedIn: the shared module creates it through provideEffects, which also subscribes to
 * load$.
 */
@Injectable()
export class CarRecentSearchesEffects {
  private readonly recentSearchesService = inject(RecentSearchesService);

  readonly load$ = requestEffect({
    on: CarRecentSearchesActions.loadCarRecentSearches,
    call: () => this.recentSearchesService.cars(),
    success: ({ data }) => CarRecentSearchesActions.loadCarRecentSearchesSuccess({ recentSearches: data }),
    failure: CarRecentSearchesActions.loadCarRecentSearchesFailure,
  });
}
