/*
 * Keeps two lists for each member, one of hotel searches and one of opened hotels, and fills both
 * with samples for the member given to the constructor. A search counts as repeated when its city
 * is the same, a view when its hotel is, and the newer entry then replaces the older.
 */
import type { Member } from '../account/member.ts';
import { day, weekday } from '../core/days.ts';
import { cityOf, placesOf } from '../core/places.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import type { Hotel } from '../hotels/hotel.ts';
import type { Stay } from '../hotels/rates.ts';
import { RecentList } from './recent-list.ts';

interface HotelSearch extends Stay {
  destination: string;
  latitude: number;
  longitude: number;
  countryCode: string;
  locationType: string;
}

interface HotelView extends Stay {
  hotel: Hotel;
}

/** The oldest first, each with the days and guests of its stay. */
const sampleSearches = (): [city: string, checkin: string, checkout: string, ...guests: string[]][] => [
  ['Malé', day(220), day(227), '2'],
  ['Interlaken', day(118), day(121), '2'],
  ['New York', day(40), day(44), '2'],
  ['Lisbon', weekday(1, 3), weekday(5, 3), '2', '1'],
];

/** Where members looked for a hotel, and which ones they opened. */
export class RecentHotels {
  /** Deals call a city by its name alone. */
  readonly searches = new RecentList<HotelSearch>(({ destination }) => cityOf(destination));
  /**
   * The key is the hotel object itself, compared by identity.
   */
  readonly views = new RecentList<HotelView>(({ hotel }) => hotel);

  constructor(ordinary: Member) {
    // Each remembered entry goes to the front, so the last sample, Lisbon, heads the list.
    for (const [city, checkin, checkout, ...guests] of sampleSearches()) {
      // The first place found gives name and coordinates; with none, destructuring would throw.
      const [{ name: destination, latitude, longitude, countryCode }] = placesOf(city);
      const place = { destination, latitude, longitude, countryCode, locationType: 'city' };
      this.searches.remember(ordinary, { ...place, checkin, checkout, guests });
    }
    for (const name of ['Hotel Sol y Palma', 'Doca Azul']) {
      const stay = { checkin: day(21), checkout: day(25), guests: ['2'] };
      this.views.remember(ordinary, { hotel: hotelCalled(name), ...stay });
    }
  }
}
