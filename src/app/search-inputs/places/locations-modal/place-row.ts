import { Airport } from '@app/core/store/shared/airports/airport.model';
import {
  RecentAirport,
  RecentCarSearch,
  RecentHotelSearch,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { TrendingDestination } from '@app/core/store/shared/trending-destinations/trending-destination.model';
import { PlaceMatch } from '../place.model';

export type RecentSearch = RecentHotelSearch | RecentCarSearch | RecentAirport;

/** The field of the car search that is being filled. */
export type CarLocationField = 'pickupLocation' | 'dropoffLocation';

/** A place to pick: a match, or one that is offered before anything is typed. */
export type PlaceRow = PlaceMatch &
  Omit<Partial<RecentHotelSearch & RecentCarSearch & TrendingDestination>, keyof PlaceMatch>;

export interface PlaceSection {
  /** A translation key. */
  header?: string;
  rows: PlaceRow[];
}

export function recentRow(search: RecentSearch, field?: CarLocationField): PlaceRow {
  const section = 'recent';
  if ('airport_code' in search) {
    const { airport_code: name, id } = search;
    return { name, airportCode: name, id: id ?? undefined, section };
  }
  if ('destination' in search) {
    const { destination: name, latitude: lat, longitude: lng } = search;
    return { name, lat, lng, section, ...search };
  }
  return field === 'dropoffLocation'
    ? { name: search.drop_off_location, id: search.drop_off_location_id, section, ...search }
    : { name: search.pick_up_location, id: search.pick_up_location_id, section, ...search };
}

export const trendingRow = (destination: TrendingDestination): PlaceRow => ({
  section: 'trending',
  lat: destination.latitude,
  lng: destination.longitude,
  ...destination,
});

export const nearbyRow = (airport: Airport): PlaceRow => ({ ...airport, section: 'airport' });

/** Whether it only has an id, by which its coordinates are asked for. */
export const isMatch = ({ placeId, magicKey, place_id }: PlaceRow) => !!(placeId || magicKey || place_id);

const icons = new Map([
  ['recent', 'time-outline'],
  ['trending', 'trending-up-outline'],
  ['currentlocation', 'locate-outline'],
  ['airport', 'airplane-outline'],
  ['poi', 'pin-outline'],
  ['hotel', 'business-outline'],
  ['trainstation', 'train-outline'],
  ['metrostation', 'train-outline'],
]);

/** Only the API tells kinds of places apart. */
export function iconOf({ section, resultType, types }: PlaceRow, isFromApi: boolean): string {
  const kind = section || (isFromApi && (resultType || types?.[0])) || '';
  return icons.get(kind.toLowerCase()) ?? 'location-outline';
}
