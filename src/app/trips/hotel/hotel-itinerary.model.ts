/** A booked stay. */
export interface HotelItinerary {
  /** Long or short: see `property-id.ts` of the hotel cards. */
  itinerary_id: string;
  hotel_name?: string;
  hotel_address?: string;
  /** Without a scheme. */
  hotel_image?: string;
  /** "2027-03-28" */
  start_date?: string;
  end_date?: string;
}
