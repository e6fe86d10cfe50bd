/** A stay whose price the member follows. */
export interface HotelWatcher {
  id: number | string;
  /** The app's own number of the hotel. */
  orvo?: number;
  /** Long form: see `HotelHelper`. */
  hotel_id?: string;
  /** The hotel's service id. */
  hotel_displayable_id?: string;
  hotel_name?: string;
  hotel_city?: string;
  hotel_star_rating?: number;
  hotel_thumbnail?: string;
  accommodation_type?: { id?: string | number } | null;
  room_id?: string | null;
  room_type?: string | null;
  /** A night, as the rate gives it. */
  room_latest_rate?: number;
  /** A night, in the display currency. */
  room_latest_display_rate?: number;
  /** The whole stay with taxes and fees, in the display currency. */
  room_total_cost?: number;
  room_display_currency?: string;
  /** See `readDay`. */
  checkin?: string;
  checkout?: string;
  /** Of each room: see `parseGuestsParam`. */
  guests?: string[];
  rooms?: number;
  /** Of a night, the latest last. */
  prices?: WatchedPrice[];
  /** "unavailable" once it can no longer be booked. */
  state?: string;
  /** Any room of the hotel, not a certain one. */
  watch_all_rooms?: boolean;
}

export interface WatchedPrice {
  price: number | null;
  created_at: string;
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
