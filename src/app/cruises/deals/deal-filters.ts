import { Params } from '@angular/router';

/** The parameters of the page's address that narrow the deals. */
const CRUISE_FILTER_QUERY_KEYS = [
  'region',
  'cruise_line',
  'ship',
  'duration',
  'tags',
  'cruise_filters',
] as const;

export type DealFilters = Partial<Record<(typeof CRUISE_FILTER_QUERY_KEYS)[number], string>>;

/** Of a parameter that is given twice the first value counts. */
export function dealFilters(params: Params): DealFilters {
  const filters = CRUISE_FILTER_QUERY_KEYS.map((key) => [key, [params[key]].flat()[0]]);
  return Object.fromEntries(filters.filter(([, value]) => value));
}
