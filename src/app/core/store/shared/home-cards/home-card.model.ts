/** A stay that the member may still need. Without `id` there is none. */
export interface NeedARoomCard {
  id?: number;
  airport_code?: string;
  city?: string;
  estimated_checkin?: string;
  estimated_checkout?: string;
}

/** A hotel checkout that the member left. Without `hotel_name` there is none. */
export interface AbandonHotelCard {
  hotel_name?: string;
  /** An address without its scheme. */
  hotel_image?: string;
  /** US dollars a night. */
  hotel_price?: number;
  /** US dollars. */
  hotel_total_cost?: number;
  city?: string;
  /** YYYY-MM-DD or DD-MM-YYYY; so is `checkout_date`. */
  checkin_date?: string;
  checkout_date?: string;
  /** A query text with `id`, `room_id`, `rooms` and `guests` or `guests[]`. */
  checkout_url?: string;
}
