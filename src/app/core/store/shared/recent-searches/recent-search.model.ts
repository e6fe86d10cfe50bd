/** An airport of an earlier flight search. The app knows only the code of those that it adds itself. */
export interface RecentAirport {
  airport_code: string;
  created_at: string | null;
  id: number | null;
  member_id: number | null;
  type: string | null;
  updated_at: string | null;
}

export interface RecentHotelSearch {
  id?: number;
  /** Shown as it stands; the part before the first comma is the title. */
  destination: string;
  latitude: number;
  longitude: number;
  countryCode?: string;
  locationType?: string;
  /** As a search has its guests, "2,5|1". The API writes "2,5-1". */
  travelers: string;
  /** "2027-03-28"; earlier versions of the app have kept "Mar 28, 2027". */
  checkin: string;
  checkout: string;
  rooms: number;
  /** An address without its scheme. */
  image?: string;
}

export interface RecentCarSearch {
  id?: number;
  age: number;
  country: string;
  pick_up_location: string;
  pick_up_location_id: string;
  drop_off_location: string;
  drop_off_location_id: string;
  pick_up_IsoDate: string;
  drop_off_IsoDate: string;
  pick_up_datetime?: string;
  drop_off_datetime?: string;
}

export interface RecentHotelView {
  hotel_id: string;
  /** Stands in for `hotel_id` where present. */
  displayable_id?: string;
  name: string;
  ratings: number;
  destination: string;
  checkin: string;
  checkout: string;
  rooms: number;
  travelers: string;
  currency: string;
  /** An address without its scheme. */
  image: string;
}
