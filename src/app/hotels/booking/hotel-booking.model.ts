/** What a reservation sends. */
export type HotelReservationRequest = Record<string, unknown>;

export interface HotelReservationResponse {
  /** Long form: see `HotelHelper`. */
  itinerary_id: string;
}

/** The hotel, its days and who sleeps there, to find a booking that the member has already. */
export type DuplicateBookingParams = Record<string, string>;

/** A booking of the same hotel for the same days. */
export interface SimilarBooking {
  hotel_name: string;
  start_date: string;
  end_date: string;
  /** Long form: see `HotelHelper`. */
  itinerary_id: string;
}
