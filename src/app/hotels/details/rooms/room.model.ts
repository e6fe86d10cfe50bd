import { CompetitorPrice, HotelPromotion, StayPrices } from '@app/hotels/card/hotel.model';
import { Amenity } from '@app/hotels/details/hotel-details.model';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';

/** A room with one of its rates. */
export interface Room extends StayPrices {
  /** Short form: see `HotelHelper`. */
  room_id: string;
  hotel_id: string;
  /** Names this offer in a reservation. */
  rest_booking_token?: string;
  type?: string;
  /** May hold markup. */
  description?: string;
  /** Addresses as `pictureUrl` takes them. */
  room_image?: string;
  room_images?: { options: { large: string } }[];
  /** "checkIn" or "later": paid at the hotel. */
  payment_date?: string;
  isPayLater?: boolean;
  refundable?: boolean;
  /** "REFUNDABLE", "PARTIALLY REFUNDABLE" or "NO REFUNDABLE". */
  refundable_verbose?: string;
  free_cancellation_datetime?: string | null;
  /** May hold markup. */
  cancellation_policy?: string;
  total_fee_due_at_property?: number;
  promotions?: RoomPromotion[] | null;
  /** What comes with the rate. */
  value_add_items?: { name: string }[] | null;
  /** What the guest should know of it. */
  message_add_items?: Amenity[];
  comparison_prices?: CompetitorPrice[];
  /** Per night, by the code of the site. Counts where there are no `comparison_prices`. */
  other_sites_prices?: Record<string, number>;
  /** Rooms of one group stand together; `values` are its names from the outermost inward. */
  group_index?: { values?: string[]; index: number };
}

export interface RoomPromotion extends HotelPromotion {
  message?: string;
}

export interface RoomsResponse {
  rooms: Room[];
  meta?: HotelsMeta;
}
