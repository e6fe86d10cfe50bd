/** A stay whose price the member follows. */
export interface HotelWatcher {
  id: number | string;
  /** The app's own number of the hotel. */
  orvo?: number;
  /** Long form: see `HotelHelper`. */
  hotel_id?: string;
  [field: string]: unknown;
}

/** What a new one is made from. */
export interface HotelWatcherParams {
  /** Country, state and city. */
  address?: string;
  checkin?: string;
  checkout?: string;
  city?: string;
  display_rate?: number;
  /** Of each room: see `parseGuestsParam`. */
  guests: string[];
  orvo?: number | null;
  hotel_id: string;
  hotel_image?: string;
  hotel_name: string;
  hotel_service_id?: string;
  rating?: number;
  rooms: number;
}
