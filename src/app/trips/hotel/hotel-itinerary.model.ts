import { shownPaddedDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';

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
  total?: number;
  booking_currency?: string;
}

export const pictureOf = ({ hotel_image }: HotelItinerary): string =>
  pictureUrl(hotel_image) || 'assets/images/pictures/skyline-day.webp';

/** "Mar 28, 2027 - Mar 31, 2027" */
export const datesOf = ({ start_date, end_date }: HotelItinerary): string =>
  [start_date, end_date].flatMap((day) => (day ? shownPaddedDay(day) : [])).join(' - ');
