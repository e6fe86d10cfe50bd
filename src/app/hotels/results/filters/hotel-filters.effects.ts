/*
 * Answers each saveHotelFilters in two independent ways: one effect asks for the hotels at once,
 * the other loads the comparison in the background and stores the filters only if it finds that
 * they need updating. A failed load leaves the stored filters alone and doesn't touch the hotel
 * search.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, from } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import { getHotels } from '@app/hotels/results/hotel-results.actions';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { selectHotelFilters } from '@app/hotels/store/hotel.selectors';
import { saveHotelFilters, SetHotelFilters } from './hotel-filters.actions';

const loadComparison = () => import('./filters-comparison');

@Injectable()
export class HotelFiltersEffects {
  private readonly background = inject(BackgroundService);
  /**
   * Read when the comparison runs, not at dispatch, so each save is compared with what earlier
   * ones have stored.
   */
  private readonly heldFilters = inject(Store).selectSignal(selectHotelFilters);

  /** No page waits for it: the comparison, which can read the names of places in all scripts, comes behind the hotels. */
  readonly SaveHotelFilters$ = requestEffect({
    on: saveHotelFilters,
    // Without a network it stays away.
    call: () => from(this.background.run('pages', loadComparison)).pipe(catchError(() => EMPTY)),
    success: ({ needsToUpdateFilters }, { filters, append, firstTimeSearch }) =>
      needsToUpdateFilters(filters, this.heldFilters())
        ? SetHotelFilters({ filters, append, firstTimeSearch })
        : [],
    failure: () => [],
  });

  /**
   * It listens to saveHotelFilters, not to the action it is named after, so filters that aren't
   * stored are searched for too.
   */
  readonly SetHotelFilters$ = chainEffect(saveHotelFilters, ({ filters, append, firstTimeSearch }) => {
    const search = new HotelSearch();
    search.updateFromParams(filters);
    return getHotels({ params: search.toHttpParams(), append, firstTimeSearch });
  });
}
