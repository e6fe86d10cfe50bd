import { createAction, props } from '@ngrx/store';
import { HotelSearchRecord } from '@app/hotels/search/hotel-search.model';

interface SavedFilters {
  /** Of `HotelSearch.toArray`. */
  filters: HotelSearchRecord;
  append?: boolean;
  /** Only such a search can come as a stream. */
  firstTimeSearch?: boolean;
}

/** Searches with them. */
export const saveHotelFilters = createAction('[Hotel Filters] Save Hotels Filters', props<SavedFilters>());
/** Keeps those of a search that differs from the last one. */
export const SetHotelFilters = createAction('[Hotel Filters] Set Hotels Filters', props<SavedFilters>());
export const clearHotelFilters = createAction('[Hotel Filters] Clear Hotel Filters');
