import { StayPrices } from '@app/hotels/card/hotel.model';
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
  /** "checkIn" or "later": paid at the hotel. */
  payment_date?: string;
  isPayLater?: boolean;
  refundable?: boolean;
  /** "REFUNDABLE", "PARTIALLY REFUNDABLE" or "NO REFUNDABLE". */
  refundable_verbose?: string;
  free_cancellation_datetime?: string | null;
  value_add_items?: { name: string }[];
  /** Rooms of one group stand together; `values` are its names from the outermost inward. */
  group_index?: { values?: string[]; index: number };
  [field: string]: unknown;
}

export interface RoomsResponse {
  rooms: Room[];
  meta?: HotelsMeta;
}
