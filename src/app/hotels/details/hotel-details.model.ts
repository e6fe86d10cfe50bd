import { ReviewCategory } from '@app/hotels/results/hotel-results.model';

/** One hotel, as the API tells of it. Texts that end in `description` or `instructions` may hold markup. */
export interface HotelDetails {
  /** The app's own number of the hotel. */
  orvo?: number;
  /** Short form: see `HotelHelper`. */
  hotel_id?: string;
  name?: string;
  star_rating?: number;
  address?: string;
  city?: string;
  state?: string;
  /** Two letters. */
  country?: string;
  lat?: number;
  lng?: number;
  /** Addresses as `pictureUrl` takes them. */
  images?: { url: string }[];
  amenities?: Amenity[];
  /** `overall` is of 10. */
  ratings?: { guest?: { overallRating?: GuestRating } };
  meta?: { summary?: { review_rating_categories?: ReviewCategory[] } };

  location_description?: string;
  property_information?: string;
  room_description?: string;
  checkin_time?: string;
  checkout_time?: string;
  checkin_instructions?: string;
  know_before_you_go?: string;
  renovations_description?: string;
  amenities_description?: string;
  dining_description?: string;
  business_amenities_description?: string;
  mandatory_fees_description?: string;
  room_fees_description?: string;
}

/** Something that a hotel or a room has, in the words of whoever offers it. */
export interface Amenity {
  name?: string;
  description?: string;
}

export interface GuestRating {
  overall?: number;
  count?: number;
  /** The `name` of one of the answer's categories. */
  overallCategory?: string;
}
