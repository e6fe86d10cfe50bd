import { _ } from '@ngx-translate/core';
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
  /** "2027-03-28" */
  start_date?: string;
  end_date?: string;
  type?: string;
  /** May hold markup. */
  description?: string;
  /** Addresses as `pictureUrl` takes them. */
  room_image?: string;
  room_images?: { options?: { large?: string } }[];
  images?: string[];
  /** One room for all nights, after the discount, without taxes. */
  subtotal?: number;
  /** Of the whole stay. */
  taxes_and_fees?: number;
  total_discount_amount?: number;
  /** Before the discount; the second by room, where there are several. */
  nightly_rates?: number[];
  multiple_room_prices?: { subtotal: number; taxes_and_fees: number }[];
  /** In US dollars. */
  source_prices?: { total: number; total_fee_due_at_property?: number };
  surcharges?: Surcharge[];
  /** "checkIn" or "later": paid at the hotel. */
  payment_date?: string;
  /** What the hotel itself takes, in its own currency. */
  pay_at_hotel_rate_details?: HotelsOwnRate | null;
  deposit_required?: boolean;
  deposit_policy?: string;
  refundable?: boolean;
  /** "REFUNDABLE", "PARTIALLY REFUNDABLE" or "NO REFUNDABLE". */
  refundable_verbose?: string;
  free_cancellation_datetime?: string | null;
  /** May hold markup. */
  cancellation_policy?: string;
  /** What it costs to cancel, from one moment to another. */
  penalties?: Penalty[];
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
  /** The rate has changed since the room was listed. */
  rate_before_change?: RateRecord;
}

export interface Surcharge {
  description: string;
  amount: number;
  currency: string;
}

export interface HotelsOwnRate {
  currency?: string;
  total?: number;
  total_fee_due_at_property?: number;
  is_billable_currency?: boolean;
}

export interface Penalty {
  amount?: number;
  currency?: string;
  usdAmount?: number;
  displayAmount?: number;
  displayCurrency?: string;
  fullPenalty?: boolean;
  from?: string;
  to?: string;
  fromLocalTime?: string;
  toLocalTime?: string;
  timeZone?: string;
}

/** A rate as the API writes it in some places: a part of a room, with some of its fields under other names. */
export interface RateRecord extends Partial<Room> {
  displayRate?: number;
  taxesAndFees?: number;
  totalDiscountAmount?: number;
}

export interface RoomPromotion extends HotelPromotion {
  message?: string;
  /** What the member has to do for it. */
  instruction?: string;
}

export interface RoomsResponse {
  rooms: Room[];
  meta?: HotelsMeta;
}

export const isPaidAtHotel = ({ payment_date }: Pick<Room, 'payment_date'>) =>
  payment_date === 'checkIn' || payment_date === 'later';

/** What a member gets back who cancels, as a translation key. */
export function cancellationText(room: Room) {
  const { free_cancellation_datetime, refundable, refundable_verbose } = room;
  if (free_cancellation_datetime) return _('free_cancellation');
  return refundable && refundable_verbose === 'PARTIALLY REFUNDABLE'
    ? _('partially_refundable')
    : _('non_refundable');
}

export const isAllInclusiveRoom = ({ value_add_items }: Room) =>
  !!value_add_items?.some(({ name }) => name === 'all-inclusive');
