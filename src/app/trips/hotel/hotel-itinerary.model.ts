import { dayFromToday } from '@app/core/dates/day';
import { shownTripDates } from '@app/trips/list/trip-dates';
import { pictureUrl } from '@app/core/http/picture-url';
import { blurPropertyId, encodeVendorPropertyID } from '@app/hotels/card/property-id';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';

/** A booked stay. Amounts are in the currency of the booking, and those of all rooms together. */
export interface HotelItinerary {
  /** Long or short: see `property-id.ts` of the hotel cards. */
  itinerary_id: string;
  /** The hotel's own number. */
  orvo?: number;
  /** In the short form. */
  hotel_id?: string;
  hotel_name?: string;
  hotel_address?: string;
  hotel_city?: string;
  hotel_state?: string;
  hotel_zip?: string;
  hotel_country?: string;
  /** Without a scheme. */
  hotel_image?: string;
  /** What the hotel tells of itself. */
  hotel_content?: HotelDetails;

  /** "2027-03-28" */
  start_date?: string;
  end_date?: string;
  nights?: number;
  /** In the order of the booking. */
  room_confirmations?: HotelRoomConfirmation[];
  value_add_items?: string[];
  /** "CANCELLED" once all of it is. */
  local_status?: string;
  /** False where rooms are cancelled one by one. */
  cancellable_full_itinerary?: boolean;
  /** With markup. */
  cancellation_policy?: string;
  /** Another member has booked it, and shares it. */
  shared?: boolean;
  customer_name?: string;
  customer_last_name?: string;
  booking_email?: string;
  /** A PIN. */
  access_code?: string;
  /** The address of a document. */
  receipt?: string;
  /** "Business" or another. */
  trip_reason?: string;
  /** It can't be shown. */
  redirect?: boolean;

  nightly_rates?: number[];
  subtotal?: number;
  taxes_and_fees?: number;
  /** Of the rooms alone. */
  total?: number;
  total_usd?: number;
  /** With what is paid at the hotel. */
  total_cost?: number;
  booking_currency?: string;
  credit_applied?: number;
  insured?: boolean;
  insurance_cost?: number;
  insurance_cost_before_credit?: number;
  at_property_fees?: number;
  at_property_fees_usd?: number;
  pay_at_hotel_rate_details?: { total?: number; currency?: string };
  promotion_name?: string;
  /** For each room and night. */
  promotion_discount_amount?: number;
  promotion_instruction?: string;
  /** "checkIn" and "later" are paid at the hotel. */
  payment_date?: string;
  /** "REFUNDABLE", "NO REFUNDABLE" or another. */
  refundable?: string;
  /** "PayPal", "Affirm" or the brand of a card. */
  cc_type?: string;
  cc_last_four?: string;
}

export interface HotelRoomConfirmation {
  /** By which it is cancelled. */
  confirmation_number: string;
  /** What the desk of the hotel knows, once there is one. */
  hotel_confirmation_number?: string;
  room_type?: string;
  adults: number;
  children: number;
  child_ages?: number[];
  guest_name?: string;
  guest_last?: string;
  nightly_rate?: number;
  /** If it were cancelled now. Nobody knows it where this is empty or missing. */
  cancellation_refund_amount?: number | '';
  cancellation_requested?: boolean;
  /** "Pending Supplier" until the supplier has confirmed the cancellation. */
  status_verbose?: string;
  /** "CANCELLED" */
  local_status?: string;
  cancelable?: boolean;
}

export const pictureOf = ({ hotel_image }: HotelItinerary): string =>
  pictureUrl(hotel_image) || 'assets/images/pictures/skyline-day.webp';

/** As on the card of the stay. */
export const datesOf = ({ start_date = '', end_date = '' }: HotelItinerary): string =>
  shownTripDates(start_date, end_date);

/** "Rua do Arsenal 12, Lisbon 1100-040" */
export function addressOf({ hotel_address, hotel_city, hotel_state, hotel_zip }: HotelItinerary): string {
  const place = [[hotel_city, hotel_state].filter(Boolean).join(', '), hotel_zip].filter(Boolean).join(' ');
  return [hotel_address, place].filter(Boolean).join(', ');
}

/** A stay, or one of its rooms. */
export const isCancelled = ({ local_status }: { local_status?: string }): boolean =>
  local_status === 'CANCELLED';

/** Neither over nor cancelled. */
export const isActive = (stay: HotelItinerary): boolean =>
  (stay.end_date ?? '') > dayFromToday() && !isCancelled(stay);

/** How many there are. */
export const cancelledRooms = ({ room_confirmations = [] }: HotelItinerary): number =>
  room_confirmations.filter(isCancelled).length;

/** Who has booked a stay that is shared. */
export const ownerOf = ({ customer_name, customer_last_name, booking_email }: HotelItinerary) =>
  customer_name ? `${customer_name} ${customer_last_name ?? ''}`.trim() : booking_email;

/** As the API wants it. Only the first way knows GAR:GAR, only the second HTD. */
export function shortIdOf(id: string): string {
  const short = blurPropertyId(id);
  return short.includes(':') ? encodeVendorPropertyID(short) : short;
}
