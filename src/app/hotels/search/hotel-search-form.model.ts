import { Degrees } from '@app/search-inputs/maps/map.model';

/** What the search form gives: fields of a `HotelSearch`. */
export interface HotelSearchFormValue {
  destination: string;
  latitude: Degrees;
  longitude: Degrees;
  /** Miles; only of a place that was searched for. */
  radius?: Degrees;
  locationCountryCode?: string;
  locationType?: string;
  /** "2027-03-28" */
  checkinIso: string;
  checkoutIso: string;
  rooms: string;
  'guests[]': string;
  businessTrip: boolean;
}
