/*
 * Checks how a subtotal is spread over rooms and nights, with and without credit. Each case runs a
 * room through the real `bookingSums`, so the rates are tested against the sums they have to add
 * up to.
 */
import { Room } from '@app/hotels/details/rooms/room.model';
import { bookingSums } from '../booking-sums';
import { nightlyRates } from './nightly-rates';

/**
 * 330 less 30 of taxes leaves 300 for the rooms, or 100 a night where no rates are given.
 */
const threeNights = { nights: 3, number_of_rooms: 1, total: 330, taxes_and_fees: 30 };
const weekend = { ...threeNights, nightly_rates: [50, 100, 150] };
const prices = [300, 360].map((subtotal) => ({ subtotal, taxes_and_fees: 33 }));

// With a credit of 200, the night for 50 can't take a third and gives its 50. The other 150 is
// halved: 100 - 75 = 25 and 150 - 75 = 75.
it.each<[string, Partial<Room>, number, number[][]]>([
  ['as the API gives them', weekend, 0, [[50, 100, 150]]],
  ['alike, where it gives none', threeNights, 0, [[100, 100, 100]]],
  [
    'by room, where rooms differ',
    { ...weekend, number_of_rooms: 2, total: 726, multiple_room_prices: prices },
    0,
    [
      [100, 100, 100],
      [120, 120, 120],
    ],
  ],
  ['less their share of the credit', weekend, 30, [[40, 90, 140]]],
  [
    'less cents that cannot be halved',
    { ...threeNights, nights: 2, nightly_rates: [149.97, 150.03] },
    55.23,
    [[122.36, 122.41]],
  ],
  ['less what a cheap night cannot take', weekend, 200, [[0, 25, 75]]],
  ['all paid with credit', weekend, 320, [[0, 0, 0]]],
])('nights are %s, and add up to their subtotal', (_case, room, credit, expected) => {
  const credits = { display_amount: credit, display_unit: '$', credit };
  const priced = { room: room as Room, sums: bookingSums(room as Room, 'USD', { credits }) };
  const rates = nightlyRates(priced);
  expect(rates).toEqual(expected);
  expect(rates.flat().reduce((sum, rate) => sum + rate)).toBeCloseTo(priced.sums.roomsWithCredit);
});
