/*
 * Holds the filters of the latest SetHotelFilters with its two flags, replacing all three
 * together; clearing empties the filters but keeps the flags.
 */
import { createReducer, on } from '@ngrx/store';
import { HotelSearchRecord } from '@app/hotels/search/hotel-search.model';
import { clearHotelFilters, SetHotelFilters } from './hotel-filters.actions';

export interface HotelFiltersState {
  filters: HotelSearchRecord;
  append?: boolean;
  firstTimeSearch?: boolean;
}

export const hotelFiltersReducer = createReducer<HotelFiltersState>(
  { filters: {} },
  on(SetHotelFilters, (_, { filters, append, firstTimeSearch }) => ({ filters, append, firstTimeSearch })),
  on(clearHotelFilters, (state) => ({ ...state, filters: {} })),
);
