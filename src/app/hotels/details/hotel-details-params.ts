import { Params } from '@angular/router';
import { readDay } from '@app/core/dates/day';
import { resizeGuestsParam } from '@app/hotels/search/guests-param.model';
import { linkedCurrency, linkedFields, linkedGuests, linkedRooms } from '@app/hotels/search/linked-stay';

/** What the address of a hotel's page says. It all goes on to the checkout, also what the page doesn't know. */
export interface HotelDetailsParams {
  /** "2027-03-28"; empty where the address has none. */
  checkin: string;
  checkout: string;
  rooms: string;
  /** See `parseGuestsParam`. */
  'guests[]': string;
  [name: string]: string | undefined;
}

/** What makes no sense counts as missing. */
export function mapParams(link: Params): HotelDetailsParams {
  const given = linkedFields(link);
  const guests = linkedGuests(given['guests[]']);
  const rooms = linkedRooms(given['rooms']) ?? String(guests?.split('|').length ?? 1);
  return {
    cardLocation: '',
    cardType: '',
    fromCard: '',
    keyword: '',
    ...given,
    accommodationTypes: given['accommodationTypes'] ?? given['accommodationType'],
    checkin: readDay(given['checkin']) ?? '',
    checkout: readDay(given['checkout']) ?? '',
    currency: linkedCurrency(given['currency']),
    rooms,
    'guests[]': guests ?? resizeGuestsParam(Number(rooms), '2'),
  };
}
