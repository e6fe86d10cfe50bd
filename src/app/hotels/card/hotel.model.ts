import { Degrees } from '@app/search-inputs/maps/map.model';

/** What a stay costs, in the currency of the answer. */
export interface StayPrices {
  /** A night in one room; the second is the public price. */
  display_rate: number;
  retail_rate?: number;
  /** The stay; the second with what is due at the hotel. */
  total: number;
  total_cost: number;
  /** The same with the member's credits taken off: see `StealthCreditsHelper`. */
  display_rate_with_credits?: number;
  total_with_credits?: number;
  total_cost_with_credits?: number;
  savings_percent_with_credits?: number | null;
  nights: number;
  number_of_rooms: number;
}

/** A hotel as a search finds it, and as others are recommended beside one. */
export interface Hotel extends StayPrices {
  /** Supplier, kind of rate and the supplier's id: see `HotelHelper`. */
  id: string;
  /** The app's own number of the hotel. */
  orvo?: number | null;
  /** The supplier's id. */
  hotel_id?: string;
  displayable_id?: string;
  name: string;
  /** Brand. */
  chain?: string;
  /** Its place in the API's order. */
  position?: number;
  location?: HotelLocation;
  /** Read where there is no `location`. */
  city?: string;
  address?: string;
  /** Miles. The second is known when the results are sorted by an airport. */
  distance?: number;
  distance_to_airport?: number;
  star_rating?: number;
  /** Of 10. */
  review_rating?: number;
  ratings?: { guest?: { overallRating?: ReviewsSummary } };
  /** Addresses as `pictureUrl` takes them. `image` counts where the list is empty. */
  images?: string[];
  image?: string;
  promotions?: HotelPromotion[];
  /** 1 is all-inclusive. */
  accommodation_type?: { id: number; type?: string };
  /** "HotelCollect": paid at the hotel. */
  payment_option?: string;
  feature?: HotelFeature;
  /** From the public price. */
  discount?: number;
  comparison_prices?: CompetitorPrice[];

  /** Of the search. */
  checkin?: string;
  checkout?: string;
  /** On a business trip. */
  token_store?: { bt_token: string };
}

export interface HotelLocation {
  /** One line. */
  description?: string;
  city?: string;
  state?: string;
  country?: string;
  latitude: Degrees;
  longitude: Degrees;
}

export interface ReviewsSummary {
  count?: number;
  /** The `name` of one of the answer's categories. */
  overallCategory?: string;
}

export interface HotelPromotion {
  key: string;
  name?: string;
}

export interface HotelFeature {
  viewing_count?: number;
  booking_count?: number;
  best_seller_rank?: number;
  newly_built?: boolean;
  hotelAttributes?: { builtYear?: number };
  ranking_score?: number;
}

export interface CompetitorPrice {
  /** Its code, such as "BKG". */
  service: string;
  rate: number;
  total: number;
}

export const isAllInclusive = ({ accommodation_type }: Pick<Hotel, 'accommodation_type'>) =>
  accommodation_type?.id === 1;
