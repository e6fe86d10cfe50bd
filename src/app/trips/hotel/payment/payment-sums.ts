import { money } from '@app/core/i18n/money';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { HotelItinerary } from '../hotel-itinerary.model';

/** What makes up the price of a booked stay. Worked out in cents, so that its rows add up to the total. */
export function paymentSums(stay: HotelItinerary) {
  const { nights = 0, room_confirmations: rooms = [], promotion_discount_amount: perNight } = stay;
  const discount = Math.max(0, cents((perNight || 0) * nights * rooms.length));
  const credit = cents(stay.credit_applied);
  // Who pays at the hotel has paid for it when booking.
  const insuranceInTotal = stay.insured && !isPaidAtHotel(stay) ? cents(stay.insurance_cost) : 0;
  return {
    /** Before the discount. */
    rooms: (cents(stay.subtotal) + discount) / 100,
    insurance: stay.insured ? cents(stay.insurance_cost_before_credit) / 100 : 0,
    discount: discount / 100,
    credit: credit / 100,
    /** Paid, or due at check-in. */
    total: (cents(stay.total) + insuranceInTotal - credit) / 100,
  };
}

/** "$371.50" */
export const totalOf = (stay: HotelItinerary) => money(paymentSums(stay).total, stay.booking_currency, 2);

const cents = (amount?: number) => Math.round(100 * (amount || 0));
