import {
  RecentAirport,
  RecentCarSearch,
  RecentHotelSearch,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { nameOf } from '../place.model';
import { PlaceRow } from './place-row';

/** Picked in place of an airport by whoever only knows where to leave from. The same in every language. */
export const FLY_ANYWHERE = 'Fly Anywhere';

/** What a search for hotels or flights gets. Rows of earlier searches bring their stay along. */
export interface LocationSelection {
  lat?: number | string;
  lng?: number | string;
  displayText?: string;
  /** How far around it to search, in miles. */
  radius?: number;
  /** The section of the picked row, or "autocomplete". */
  searchInputType?: string;
  countryCode?: string | null;
  locationType?: string;
  airportCode?: string;
  id?: number | string;
  checkin?: string;
  checkout?: string;
  rooms?: number;
  travelers?: string;
}

/** What a search for cars gets. Rows of earlier searches bring all of that search along. */
export interface CarLocationSelection extends Partial<Omit<RecentCarSearch, 'id'>> {
  /** Of the station, if it was searched for. */
  id?: number | string;
  displayText?: string;
  searchInputType?: string;
}

/** All that is there when the member has just left the dialogue. */
interface SearchesLeft<Recent> {
  /** Set when the member has removed some: the form then keeps the others. */
  updateRecentSearches?: boolean;
  recentSearches?: Recent[];
}

/** What the dialogue closes with, by the kind of search. */
export interface Selections {
  hotels: LocationSelection & SearchesLeft<RecentHotelSearch>;
  airport: LocationSelection & SearchesLeft<RecentAirport>;
  cars: CarLocationSelection & SearchesLeft<RecentCarSearch>;
}

const fieldsOf = <Key extends keyof PlaceRow>(row: PlaceRow, ...names: Key[]) =>
  Object.fromEntries(names.map((name) => [name, row[name]])) as Pick<PlaceRow, Key>;

/** What a row holds for a search for hotels or flights. */
export const locationOf = (row: PlaceRow): LocationSelection => ({
  ...fieldsOf(row, 'lat', 'lng', 'countryCode', 'locationType', 'airportCode', 'id'),
  ...fieldsOf(row, 'checkin', 'checkout', 'rooms', 'travelers'),
  displayText: nameOf(row),
  searchInputType: row.section ?? 'autocomplete',
});

/** What a row holds for a search for cars. */
export const carLocationOf = (row: PlaceRow): CarLocationSelection => ({
  ...fieldsOf(row, 'id', 'age', 'country'),
  ...fieldsOf(row, 'pick_up_location', 'pick_up_location_id', 'pick_up_datetime', 'pick_up_IsoDate'),
  ...fieldsOf(row, 'drop_off_location', 'drop_off_location_id', 'drop_off_datetime', 'drop_off_IsoDate'),
  displayText: nameOf(row),
  searchInputType: row.section ?? 'autocomplete',
});
