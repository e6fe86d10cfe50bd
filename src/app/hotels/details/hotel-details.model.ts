/** One hotel, as the API tells of it. */
export interface HotelDetails {
  orvo?: number;
  hotel_id?: string;
  name?: string;
  address?: string;
  city?: string;
  state?: string;
  /** Two letters. */
  country?: string;
  star_rating?: number;
  /** Addresses as `pictureUrl` takes them. */
  images?: { url: string }[];
  [field: string]: unknown;
}

/** A page of what guests have said. The first page also has the totals. */
export interface HotelReviews {
  guest_reviews: unknown[];
  [field: string]: unknown;
}

/** What a member says of a stay. */
export interface HotelReviewPost {
  description: string;
  thumbUp: boolean;
  itineraryId: string;
  vendorKey: string;
  vendorId: string;
}
