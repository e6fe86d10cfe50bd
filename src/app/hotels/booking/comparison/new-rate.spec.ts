/*
 * Runs atRate on one room with several rate records, and checks what comes from the record, what
 * the room keeps and what is dropped. Each row of the table pairs a record with the fields it must
 * lead to.
 */
import { RateRecord, Room } from '@app/hotels/details/rooms/room.model';
import { bookingSums } from '../booking-sums';
import { atRate } from './new-rate';

/**
 * It holds details of the old price on purpose, so that the loop below can see them vanish.
 */
const room = {
  room_id: '021H42R1',
  type: 'Double Room',
  nights: 4,
  number_of_rooms: 1,
  display_rate: 118,
  total: 472,
  taxes_and_fees: 74,
  total_discount_amount: 20,
  nightly_rates: [104.5, 104.5, 104.5, 104.5],
  source_prices: { total: 472 },
  surcharges: [{ description: 'City tax', amount: 74, currency: 'USD' }],
  rate_before_change: { total: 440 },
} as Room;

// With a total alone the nightly rate is derived: 520 / 4 nights / 1 room = 130. Taxes of 0 in
// taxes_and_fees count as given, whereas 0 in taxesAndFees falls through to the other casing.
it.each<[string, RateRecord, Partial<Room>]>([
  [
    'one casing',
    { displayRate: 130, taxesAndFees: 80, totalDiscountAmount: 5, total: 520 },
    { display_rate: 130, taxes_and_fees: 80, total_discount_amount: 5, total: 520 },
  ],
  [
    'the other, where the first says nothing',
    { displayRate: 0, display_rate: 130, taxesAndFees: 0, taxes_and_fees: 80, total: 520 },
    { display_rate: 130, taxes_and_fees: 80, total_discount_amount: undefined, total: 520 },
  ],
  ['a total alone', { total: 520 }, { display_rate: 130, taxes_and_fees: 74, total: 520 }],
  ['no taxes any more', { total: 520, taxes_and_fees: 0 }, { taxes_and_fees: 0 }],
])('a room at a new rate reads %s', (_case, rate, expected) => {
  const changed = atRate(room, rate);
  expect(changed).toMatchObject({ room_id: '021H42R1', type: 'Double Room', ...expected });
  for (const old of ['nightly_rates', 'source_prices', 'surcharges', 'rate_before_change'] as const) {
    expect(changed[old], old).toBeUndefined();
  }
  expect(bookingSums(changed, 'USD').dueToday).toBe(520);
});
