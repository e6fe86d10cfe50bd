/** A page of what guests have said. */
export interface HotelReviewsPage {
  /** From 1. */
  page: number;
  pages: number;
  hotel_name?: string;
  /** Of 10. */
  rating?: number;
  /** Of all pages. */
  review_count?: number;
  guest_reviews: GuestReview[];
}

export interface GuestReview {
  /** Of 10. */
  rating: number;
  rating_description?: string;
  /** "Anonymous" where the guest wants no name. */
  guest_name?: string;
  /** The code of whoever collected it, such as "BKG". */
  source?: string;
  review_date?: string;
  stay_date?: string;
  pros?: string;
  cons?: string;
  review_text?: string;
}

/** What a member says of a stay. */
export interface HotelReviewPost {
  description: string;
  thumbUp: boolean;
  itineraryId: string;
  vendorKey: string;
  vendorId: string;
}
