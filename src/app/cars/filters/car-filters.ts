/*
 * Turns the meta of an answer into the options of the filter dialogue, and picks the six filter
 * lists out of a search. Both functions use the same group names, so a chosen label can be matched
 * with the option that it came from.
 */
import { CarsMeta } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { FilterItem } from '@app/core/widgets/filter-item.model';

/** The labels that are chosen of each group. */
export type CarFilters = Pick<
  CarSearch,
  'size' | 'vendors' | 'passengers' | 'doors' | 'equipment' | 'transmissions'
>;
export type FilterGroup = keyof CarFilters;

/** The most wanted first. */
const FILTERS_SIZE_ORDER = [
  'Intermediate elite',
  'Intermediate',
  'Economy',
  'Compact',
  'Compact elite',
  'Mini',
  'Fullsize',
  'Standard',
  'Medium SUV',
  'Special',
  'Small SUV',
  'SUV',
  'Minivan',
  '5 seat minivan',
  '7 seat minivan',
  '9 seat minivan',
  'Estate',
  'Premium',
  'Luxury',
  'Large SUV',
  'Large truck',
  'Small/medium truck',
  'Convertible',
  '12-passenger van',
  '15-passenger van',
];

/** What a search offers to choose from. Classes that nobody knows come first. */
export function optionsOf(meta: CarsMeta): Record<FilterGroup, FilterItem[]> {
  // A missing or null map gives an empty list. Numbers become texts, so that 4 equals the "4" of a
  // search.
  const items = (labels?: Record<string, string | number>) =>
    Object.entries(labels ?? {}).map(([key, value]) => ({ key, value: `${value}` }));
  // Gives -1 for a label that is not in the list, which sorts it before "Intermediate elite" at 0.
  const placeOf = ({ value }: FilterItem) => FILTERS_SIZE_ORDER.indexOf(value);
  return {
    size: items(meta.class_size).sort((one, other) => placeOf(one) - placeOf(other)),
    vendors: items(meta.vendors),
    passengers: items(meta.passengers),
    doors: items(meta.doors),
    equipment: items(meta.equipment),
    transmissions: items(meta.transmissions),
  };
}

/**
 * The object is new but its lists are those of the search, so a caller has to replace them and not
 * change them in place.
 */
export const filtersOf = (search: CarFilters): CarFilters => {
  const { size, vendors, passengers, doors, equipment, transmissions } = search;
  return { size, vendors, passengers, doors, equipment, transmissions };
};
