import { FilterItem } from '@app/core/widgets/filter-item.model';
import { HotelsSummary } from '@app/hotels/results/hotel-results.model';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';

export type FilterName =
  | 'priceRange'
  | 'starRatings'
  | 'reviewRating'
  | 'specials'
  | 'accommodationTypes'
  | 'adultsOnly'
  | 'keyword'
  | ListFilter;
/** What is chosen from a long list of names. */
export type ListFilter = 'airports' | 'neighborhoods' | 'amenities';

/** What the member has set, under the names of the search. Its `keyword` is the text as they type it. */
export type HotelFilters = Pick<HotelSearch, FilterName | 'sortBy'>;

/** Every hotel is shown, in whatever order. */
export const noFilters: Pick<HotelSearch, FilterName> = {
  priceRange: { lower: '', upper: '' },
  starRatings: '1',
  reviewRating: undefined,
  specials: [],
  accommodationTypes: [],
  adultsOnly: false,
  keyword: '',
  airports: [],
  neighborhoods: [],
  amenities: [],
};

export function filtersOf(search: HotelSearch): HotelFilters {
  const names = ['sortBy', ...Object.keys(noFilters)] as (keyof HotelFilters)[];
  const filters = Object.fromEntries(names.map((name) => [name, search[name]])) as unknown as HotelFilters;
  // A link brings it as a text.
  return { ...filters, adultsOnly: String(search.adultsOnly) === 'true' };
}

/** One letter is no name yet. Phones add a space to a word that they have completed. */
export function applyTo(search: HotelSearch, filters: HotelFilters): void {
  const name = filters.keyword.trim();
  search.update({ ...filters, keyword: name.length < 2 ? '' : name });
}

/** Whether it leaves any hotel out. The first level of stars and reviews does not. */
export const isFilter = (value: HotelFilters[Exclude<FilterName, 'priceRange'>]) =>
  Array.isArray(value) ? value.length > 0 : !!value && value !== '1';

/** What the member can choose from. */
export function choicesOf(summary: HotelsSummary, filters: HotelFilters) {
  const { accommodation_types, airports, all_results, special_types } = summary;
  return {
    airports: airports ?? [],
    stars: (all_results?.star_ratings ?? []).map((_hotels, index) => index + 1),
    specials: Object.keys(special_types ?? {}),
    adultsOnly: !!all_results?.traits?.attributes?.adults_only,
    allInclusive: !!accommodation_types?.some(({ type }) => type === 'all-inclusive'),
    lists: listsOf(summary, filters),
  };
}

/** Which property types the list as it is filtered still holds. */
export function typesLeft({ current_results: current }: HotelsSummary) {
  return {
    adultsOnly: !current || !!current.traits?.attributes?.adults_only,
    allInclusive: !current || !!current.accommodation_types?.['1'],
  };
}

const FREE_WIFI = '8388608';

function listsOf(
  { amenities, neighborhoods }: HotelsSummary,
  filters: HotelFilters,
): Record<ListFilter, FilterItem[]> {
  const places = (neighborhoods ?? []).map(({ key, name, subType }) => ({
    isAirport: subType === 'airport',
    item: { key: String(key), value: name },
  }));
  const names = Object.entries(amenities ?? {}).map(([key, name]) => ({
    key,
    value: key === FREE_WIFI ? name.replace('Free ', '') : name,
  }));
  const itemsOf = (isAirport: boolean) =>
    places.filter((place) => place.isAirport === isAirport).map(({ item }) => item);
  return {
    airports: chosenFirst(itemsOf(true), filters.airports),
    neighborhoods: chosenFirst(itemsOf(false), filters.neighborhoods),
    amenities: chosenFirst(names, filters.amenities),
  };
}

/** Each one goes to the front, so that they stand in reverse. */
function chosenFirst(items: FilterItem[], chosen: readonly (string | number)[]): FilterItem[] {
  const isChosen = ({ key }: FilterItem) => chosen.map(String).includes(key);
  return [...items.filter(isChosen).reverse(), ...items.filter((item) => !isChosen(item))];
}
