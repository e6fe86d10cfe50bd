import { shownPaddedDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';

/** A booked stay. */
export interface HotelItinerary {
  /** Long or short: see `property-id.ts` of the hotel cards. */
  itinerary_id: string;
  hotel_name?: string;
  hotel_address?: string;
  /** Without a scheme. */
  hotel_image?: string;
  /** "2027-03-28" */
  start_date?: string;
  end_date?: string;
  /** Of the rooms alone. */
  total?: number;
  insurance_cost?: number;
  credit_applied?: number;
  booking_currency?: string;
}

export const pictureOf = ({ hotel_image }: HotelItinerary): string =>
  pictureUrl(hotel_image) || 'assets/images/pictures/skyline-day.webp';

/** "Mar 28, 2027 - Mar 31, 2027" */
export const datesOf = ({ start_date, end_date }: HotelItinerary): string =>
  [start_date, end_date].flatMap((day) => (day ? shownPaddedDay(day) : [])).join(' - ');

/** "$371.50": what is left to pay after the credits, with the insurance. */
export function totalOf(stay: HotelItinerary): string {
  const { total, insurance_cost, credit_applied, booking_currency } = stay;
  if (typeof total !== 'number') return '';
  return money(total + (insurance_cost || 0) - (credit_applied || 0), booking_currency, 2);
}
