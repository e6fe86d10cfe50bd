/*
 * Sends the two requests around recent hotel searches: loading the list and archiving one
 * destination. Each outcome goes to the store as an action, and the reducer does the filtering.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelRecentSearchesActions from './hotel-recent-searches.actions';
import { RecentSearchesService } from './recent-searches.service';

@Injectable()
export class HotelRecentSearchesEffects {
  private readonly recentSearchesService = inject(RecentSearchesService);

  readonly load$ = requestEffect({
    on: HotelRecentSearchesActions.loadHotelRecentSearches,
    call: () => this.recentSearchesService.hotels(),
    success: ({ data }) =>
      HotelRecentSearchesActions.loadHotelRecentSearchesSuccess({ recentSearches: data }),
    failure: HotelRecentSearchesActions.loadHotelRecentSearchesFailure,
    latestOnly: true,
  });

  readonly archiveSearch$ = requestEffect({
    on: HotelRecentSearchesActions.archiveHotelRecentSearch,
    call: ({ destination }) => this.recentSearchesService.archiveHotelSearch(destination),
    // The API's answer is ignored; the destination comes from the triggering action, because the
    // reducer needs it to remove the entry.
    success: (_, { destination }) => HotelRecentSearchesActions.archiveHotelSuccess({ destination }),
    // Wrapped in a function because this action takes no props.
    failure: () => HotelRecentSearchesActions.archiveHotelFailure(),
  });
}
