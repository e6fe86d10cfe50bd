/*
 * Pins the page and the parameters to which a watched stay leads. One full `watcher` is the base,
 * and a case changes a copy of it; `stay` holds what both pages receive.
 */
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { bookingPageOf } from './booking-page-of';

const watcher: HotelWatcher = {
  id: 7,
  orvo: 70_001,
  hotel_id: 'EAN:PKG:H42',
  hotel_displayable_id: 'hotel-42',
  hotel_name: 'Hotel Ribeira Nova',
  hotel_city: 'Lisbon',
  hotel_star_rating: 4,
  room_id: '011H42~1',
  room_display_currency: 'EUR',
  checkin: '07-06-2027',
  checkout: '2027-06-11',
  guests: ['2,5,9', '1'],
  rooms: 2,
  prices: [
    { price: 121, created_at: '2027-05-22T08:00:00Z' },
    { price: 118, created_at: '2027-05-24T08:00:00Z' },
  ],
  state: 'available',
  watch_all_rooms: false,
};

/**
 * The watcher after translation: `EAN:PKG:H42` has become `011H42`, the day-first check-in is
 * turned round, and the guests of the two rooms are joined by a bar.
 */
const stay = {
  id: '011H42',
  hotel_service_id: 'hotel-42',
  destination: 'Lisbon',
  checkin: '2027-06-07',
  checkout: '2027-06-11',
  'guests[]': '2,5,9|1',
  rooms: 2,
  currency: 'EUR',
};

describe('a watched stay is booked', () => {
  it('in the checkout of its room', () => {
    // The price is the last of the list, 118 and not 121. Room and `orvo` go under two names each.
    expect(bookingPageOf(watcher)).toEqual([
      '/hotels/checkout',
      {
        ...stay,
        hotelId: 'EAN:PKG:H42',
        orvo: 70_001,
        orvoId: 70_001,
        hotelName: 'Hotel Ribeira Nova',
        room_id: '011H42~1',
        roomId: '011H42~1',
        hotelPrice: 118,
      },
    ]);
    // An unknown price must leave no key behind, not even one holding undefined.
    expect(bookingPageOf({ ...watcher, prices: [] })[1]).not.toHaveProperty('hotelPrice');
  });

  // One of these alone is enough to give up the checkout, even with the other fields in order.
  it.each<[string, Partial<HotelWatcher>]>([
    ['all rooms are watched', { watch_all_rooms: true }],
    ['its room is gone', { state: 'unavailable' }],
    ['nobody knows the room', { room_id: null }],
  ])("on the hotel's page where %s", (_case, changes) => {
    expect(bookingPageOf({ ...watcher, ...changes })).toEqual([
      '/hotels/details',
      {
        ...stay,
        star_rating: 4,
        items_per_page: 25,
        accommodationTypes: '',
        businessTrip: false,
        fromWatchlistPath: 1,
      },
    ]);
  });
});
