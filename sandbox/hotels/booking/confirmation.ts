/*
 * Writes the mail about a booked stay from its stored costs and the given words for the means of
 * payment.
 */
import { money } from '../../core/currencies.ts';
import type { HotelStay } from '../../trips/hotel-stays.ts';

/** The mail that says what was booked and charged. */
export function confirmationOf({ id, hotel, room, checkin, checkout, costs }: HotelStay, means: string) {
  const { currency, dueToday, credit, insurance, dueAtHotel } = costs;
  const own = room.pay_at_hotel_rate_details;
  // The hotel's own amount is named if it bills in its currency, such as 633.60 EUR for a booking
  // in USD.
  const atHotel = own?.is_billable_currency ? money(own.total, own.currency) : money(dueAtHotel, currency);
  // Amounts of zero drop out, except today's charge.
  return {
    subject: `Your stay in ${hotel.name}`,
    text: [
      `${room.type}, ${checkin} to ${checkout}, itinerary ${id}`,
      `Charged today: ${money(dueToday, currency)} (${means})`,
      credit && `Paid with credits: ${money(credit, currency)}`,
      insurance && `Insurance: ${money(insurance, currency)}`,
      dueAtHotel && `Due at the hotel: ${atHotel}`,
    ]
      .filter(Boolean)
      .join('\n'),
    link: `/hotels/reservations/confirmation/${encodeURIComponent(id)}`,
  };
}
