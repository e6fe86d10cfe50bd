/*
 * Decides whether a search differs enough from the held one for its filters to be replaced. The
 * destination's slug, the listed fields and the distance are compared in turn, and one difference
 * is enough.
 */
import { HotelSearchRecord } from '@app/hotels/search/hotel-search.model';
import { SlugifyHelper } from './slugify.helper';

const EARTH_RADIUS_M = 6_371_008.8;
const MILE_M = 1609.344;
const NEW_SEARCH_MIN_DISTANCE = 25;

/**
 * Star ratings are absent on purpose of the rule below: changing them alone is no new search.
 */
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

const slugifyHelper = new SlugifyHelper();
const slugOf = ({ destination }: HotelSearchRecord) => slugifyHelper.slugify(destination);

/** Whether it is a new search, and not the last one with other stars. */
export function needsToUpdateFilters(filters: HotelSearchRecord, held: HotelSearchRecord): boolean {
  return (
    slugOf(filters) !== slugOf(held) ||
    isFiltersDifferent(filters, held, FILTER_FIELDS) ||
    isOverDistanceThreshold(filters, held)
  );
}

function isFiltersDifferent(filters: HotelSearchRecord, held: HotelSearchRecord, names: string[]): boolean {
  // One-sided and strict: a field that the new search leaves undefined is ignored, while 1 and "1"
  // differ.
  return names.some((name) => filters[name] !== undefined && filters[name] !== held[name]);
}

/** In miles. The search's own radius, if it has one, says what is far. */
export function isOverDistanceThreshold(filters: HotelSearchRecord, held: HotelSearchRecord): boolean {
  // With radii of 50 and 30 the threshold is 0.64 * 30 = 19.2 miles.
  const threshold = filters['radius']
    ? 0.64 * Math.min(Number(filters['radius']), Number(held['radius']))
    : NEW_SEARCH_MIN_DISTANCE;
  // Without held coordinates nothing counts as far.
  return !!held['latitude'] && !!held['longitude'] && milesBetween(filters, held) > threshold;
}

function milesBetween(one: HotelSearchRecord, other: HotelSearchRecord): number {
  const radians = (place: HotelSearchRecord, name: string) => (Number(place[name]) * Math.PI) / 180;
  // The haversine of the angle between two radians, from which the great-circle distance follows.
  const half = (from: number, to: number) => Math.sin((to - from) / 2) ** 2;
  const [from, to] = [radians(one, 'latitude'), radians(other, 'latitude')];
  const share =
    half(from, to) +
    Math.cos(from) * Math.cos(to) * half(radians(one, 'longitude'), radians(other, 'longitude'));
  return (2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(share))) / MILE_M;
}
