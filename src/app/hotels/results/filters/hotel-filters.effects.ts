import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { chainEffect } from '@app/core/store/request-effect';
import { getHotels } from '@app/hotels/results/hotel-results.actions';
import { HotelSearch, HotelSearchRecord } from '@app/hotels/search/hotel-search.model';
import { selectHotelFilters } from '@app/hotels/store/hotel.selectors';
import { saveHotelFilters, SetHotelFilters } from './hotel-filters.actions';
import { SlugifyHelper } from './slugify.helper';

const EARTH_RADIUS_M = 6_371_008.8;
const MILE_M = 1609.344;
export const NEW_SEARCH_MIN_DISTANCE = 25;

const FILTER_FIELDS = [
  'destination',
  'checkin',
  'checkout',
  'guests[]',
  'rooms',
  'keyword',
  'latitude',
  'longitude',
  'radius',
  'page',
  'per_page',
  'currency',
  'price_high',
  'price_low',
  'sort_criteria',
  'sort_order',
  'sort_value',
  'specials[]',
  'neighborhoods[]',
  'amenities[]',
  'accommodation_types[]',
];

@Injectable()
export class HotelFiltersEffects {
  private readonly slugifyHelper = inject(SlugifyHelper);
  private readonly heldFilters = inject(Store).selectSignal(selectHotelFilters);

  readonly SaveHotelFilters$ = chainEffect(saveHotelFilters, ({ filters, append, firstTimeSearch }) =>
    this.needsToUpdateFilters(filters, this.heldFilters())
      ? SetHotelFilters({ filters, append, firstTimeSearch })
      : [],
  );

  readonly SetHotelFilters$ = chainEffect(saveHotelFilters, ({ filters, append, firstTimeSearch }) => {
    const search = new HotelSearch();
    search.updateFromParams(filters);
    return getHotels({ params: search.toHttpParams(), append, firstTimeSearch });
  });

  /** Whether it is a new search, and not the last one with other stars. */
  needsToUpdateFilters(filters: HotelSearchRecord, held: HotelSearchRecord): boolean {
    const slug = ({ destination }: HotelSearchRecord) => this.slugifyHelper.slugify(destination);
    return (
      slug(filters) !== slug(held) ||
      this.isFiltersDifferent(filters, held, FILTER_FIELDS) ||
      this.isOverDistanceThreshold(filters, held)
    );
  }

  isFiltersDifferent(filters: HotelSearchRecord, held: HotelSearchRecord, names: string[]): boolean {
    return names.some((name) => filters[name] !== undefined && filters[name] !== held[name]);
  }

  /** In miles. The search's own radius, if it has one, says what is far. */
  isOverDistanceThreshold(filters: HotelSearchRecord, held: HotelSearchRecord): boolean {
    const threshold = filters['radius']
      ? 0.64 * Math.min(Number(filters['radius']), Number(held['radius']))
      : NEW_SEARCH_MIN_DISTANCE;
    return !!held['latitude'] && !!held['longitude'] && milesBetween(filters, held) > threshold;
  }
}

function milesBetween(one: HotelSearchRecord, other: HotelSearchRecord): number {
  const radians = (place: HotelSearchRecord, name: string) => (Number(place[name]) * Math.PI) / 180;
  const half = (from: number, to: number) => Math.sin((to - from) / 2) ** 2;
  const [from, to] = [radians(one, 'latitude'), radians(other, 'latitude')];
  const share =
    half(from, to) +
    Math.cos(from) * Math.cos(to) * half(radians(one, 'longitude'), radians(other, 'longitude'));
  return (2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(share))) / MILE_M;
}
