import { Params } from '@angular/router';
import { addDays, dayFromToday, nightsBetween, readDay } from '@app/core/dates/day';

/** What the address of a hotel's page says. It all goes on to the checkout, also what the page doesn't know. */
export interface HotelDetailsParams {
  /** "2027-03-28" */
  checkin: string;
  checkout: string;
  rooms: string;
  /** See `parseGuestsParam`. */
  'guests[]': string;
  [name: string]: string | undefined;
}

/** "null" is what older links have for something that is missing. */
export function mapParams(link: Params): HotelDetailsParams {
  const given: Record<string, string | undefined> = Object.fromEntries(
    Object.entries(link)
      .map(([name, value]) => [name, [value].flat()[0]])
      .filter(([, value]) => value !== undefined && value !== null && value !== 'null'),
  );
  const guests = given['guests[]']?.replace(/[[\]]/g, '') || '2';
  return {
    ...given,
    accommodationTypes: given['accommodationTypes'] ?? given['accommodationType'],
    'guests[]': guests,
    rooms: given['rooms'] ?? String(guests.split('|').length),
    checkin: given['checkin'] ?? '',
    checkout: given['checkout'] ?? '',
  };
}

/** The same stay in three days, if its days have passed or there are none. */
export function movedStay({ checkin, checkout }: HotelDetailsParams) {
  const from = readDay(checkin);
  const nights = from ? Math.max(nightsBetween(from, readDay(checkout) ?? from), 1) : 1;
  // Yesterday is still today somewhere.
  const isPast = !from || from < dayFromToday(-1);
  const first = isPast ? dayFromToday(3) : from;
  return { isPast, checkin: first, checkout: addDays(first, nights) };
}
