import { StayDays } from '@app/core/dates/day';
import { Degrees } from '@app/search-inputs/maps/map.model';

/** What the search form gives: fields of a `HotelSearch`. */
export interface HotelSearchFormValue extends StayDays {
  destination: string;
  latitude: Degrees;
  longitude: Degrees;
  /** Miles; only of a place that was searched for. */
  radius?: Degrees;
  locationCountryCode?: string | null;
  locationType?: string | null;
  rooms: string;
  'guests[]': string;
  businessTrip: boolean;
}
