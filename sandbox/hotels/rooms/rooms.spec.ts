/*
 * Checks the room endpoints against the catalogue and the pricing functions, over many currencies
 * and groups of guests. `askForRooms` builds each request from defaults that a test overrides
 * field by field, and the token it sends is renewed before each test. The dates lie far ahead so
 * that the stays are in the future and free cancellation is open; tests about closeness use `day`
 * instead.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { bookableCurrencies } from '../../core/currencies.ts';
import { day } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { catalogue, hotelCalled } from '../catalogue.ts';
import { idsOf } from '../ids.ts';
import { priceOf } from '../rates.ts';

const { ask, logIn } = await testSandbox();

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

/** For a Monday to Friday, unless told otherwise. */
async function askForRooms(hotel: string, own: Record<string, string | string[]> = {}) {
  const id = idsOf(hotelCalled(hotel)).displayable_id;
  // Four nights for one room with two guests. `rooms` is counted from the guests that a test
  // passes, so the two agree unless a test sets `rooms` itself to provoke a refusal.
  const usual = {
    id,
    checkin: '2099-06-08',
    checkout: '2099-06-12',
    rooms: String([own['guests[]'] ?? '2'].flat().length),
    currency: 'USD',
    'guests[]': '2',
  };
  const query = new URLSearchParams();
  for (const [key, values] of Object.entries({ ...usual, ...own })) {
    // A list becomes a repeated key, one `guests[]` for each room.
    for (const value of [values].flat()) query.append(key, value);
  }
  // Passing `rid` switches to the request for a single room, which needs the hotel's id in the
  // path as well as in the query.
  return ask(`GET /api/v1/rooms${own['rid'] ? `/${id}` : ''}.json?${query}`, { token });
}

// Any field of a room may be looked at.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Room = any;
const sum = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

test('the first room costs what the card of the hotel says, and takes credits as it does', async () => {
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12' };
  const withoutCredits = catalogue.find(({ rateKind }) => rateKind.endsWith('7')) ?? assert.fail();
  for (const name of ['Hotel Ribeira Nova', 'Palácio da Estrela Velha', withoutCredits.name]) {
    for (const currency of ['USD', 'EUR', 'MXN']) {
      for (const guests of [['2'], ['2', '3,5']]) {
        const { rooms, meta } = (await askForRooms(name, { currency, 'guests[]': guests })).body;
        const hotel = hotelCalled(name);
        const card = priceOf(hotel, { ...stay, guests }, currency);
        const { room_id, display_rate, retail_rate, total, total_cost, comparison_prices } = rooms[0];
        assert.equal(meta.summary.applied_currency_exchange_rate.to, currency);
        // A room's id opens with the `rateKind`, which the first room takes over from its hotel.
        assert.equal(room_id.slice(0, 3), idsOf(hotel).id.slice(0, 3));
        assert.deepEqual(
          [display_rate, retail_rate, total, total_cost, comparison_prices],
          [card.rate, card.publicRate, card.total, card.totalCost, card.competitors],
        );
      }
    }
  }
  const [{ display_rate, total }] = (await askForRooms('Hotel Ribeira Nova')).body.rooms;
  // Four nights at 118 make 472.
  assert.deepEqual([display_rate, total], [118, 472]);
});

test('what a price is made of adds up to the cent', async () => {
  for (const hotel of ['Hotel Ribeira Nova', 'The Nine Larches', 'Hotel High Plains']) {
    for (const currency of bookableCurrencies) {
      for (const guests of [['2'], ['2', '3,5', '1']]) {
        // Seven nights seldom divide evenly into cents: 100.00 splits into four nights of 14.29
        // and three of 14.28.
        const { rooms } = (await askForRooms(hotel, { currency, 'guests[]': guests, checkout: '2099-06-15' }))
          .body;
        for (const room of rooms as Room[]) {
          const { subtotal, taxes_and_fees, total, total_discount_amount, multiple_room_prices } = room;
          // `subtotal` and `nightly_rates` are for one room, while the taxes, the surcharges, the
          // discount and the total cover them all.
          const ofAllRooms = subtotal * guests.length;
          const sums = [
            [ofAllRooms + taxes_and_fees, total],
            [sum(room.surcharges.map(({ amount }: Room) => amount)), taxes_and_fees],
            [sum(room.nightly_rates) * guests.length, ofAllRooms + total_discount_amount],
            [total + room.total_fee_due_at_property, room.total_cost],
          ];
          // With a single room `multiple_room_prices` is empty, so there is nothing to add up. Its
          // parts are prices before the discount, hence the discount on the other side.
          if (guests.length > 1) {
            const parts = multiple_room_prices.map((part: Room) => part.subtotal + part.taxes_and_fees);
            sums.push([sum(parts), total + total_discount_amount]);
          }
          for (const [parts, whole] of sums) {
            // Compared as text with two decimals, since sums of fractions such as 0.1 + 0.2 are
            // slightly off in floating point.
            assert.equal(parts.toFixed(2), whole.toFixed(2), `${room.type}, ${currency}`);
          }
        }
      }
    }
  }
});

test('a chosen room is that of the list, unless its price has risen', async () => {
  const { rooms } = (await askForRooms('Hotel High Plains')).body;
  assert.equal(new Set(rooms.map(({ room_id }: Room) => room_id)).size, 30);
  const [, , third] = rooms;
  assert.deepEqual((await askForRooms('Hotel High Plains', { rid: third.room_id })).body.room, third);
  // An id that matches no room is answered as sold out, not as unknown.
  assert.equal((await askForRooms('Hotel High Plains', { rid: '041X' })).body.error_code, 'SoldOut');

  const [listed] = (await askForRooms('The Rising Tide')).body.rooms;
  const { room } = (await askForRooms('The Rising Tide', { rid: listed.room_id })).body;
  // The list shows the old price. Choosing the room applies the rise and hands the listed amounts
  // along for comparison.
  assert.equal(room.rate_before_change.total, listed.total);
  assert.ok(room.total > listed.total);
});

test('a room can be given up for nothing until three days before the stay', async () => {
  const first = async (checkin: string, checkout: string) =>
    (await askForRooms('Hotel Ribeira Nova', { checkin, checkout })).body.rooms[0];
  const early = await first('2099-06-08', '2099-06-12');
  assert.equal(early.free_cancellation_datetime, '2099-06-05T18:00:00');
  // Nothing, then one night, then the whole stay.
  assert.deepEqual(
    early.penalties.map(({ amount }: Room) => amount),
    [0, 118, 472],
  );
  // Two days ahead the free period is over, and a rate that was refundable because of it no longer
  // is.
  const late = await first(day(2), day(4));
  assert.deepEqual([late.refundable, late.free_cancellation_datetime], [false, undefined]);
});

test('what cannot be booked is refused with its reason', async () => {
  // The refused dates are a check-in in the past, a stay of no nights, and one of 31 nights.
  const cases: [error_code: string, hotel: string, own?: Record<string, string | string[]>][] = [
    ['SoldOut', 'The Full House'],
    ['SoldOut', 'The Changing Guard', { rid: `${idsOf(hotelCalled('The Changing Guard')).id}R5` }],
    ['InvalidDates', 'Hotel Ribeira Nova', { checkin: day(-2), checkout: day(3) }],
    ['InvalidDates', 'Hotel Ribeira Nova', { checkout: '2099-06-08' }],
    ['InvalidDates', 'Hotel Ribeira Nova', { checkout: '2099-07-09' }],
    ['InvalidGuests', 'Hotel Ribeira Nova', { rooms: '2' }],
    ['InvalidParameters', 'Hotel Ribeira Nova', { 'guests[]': '2|1' }],
    ['InvalidParameters', 'Hotel Ribeira Nova', { checkin: '' }],
    ['NotFound', 'Hotel Ribeira Nova', { id: 'hotel-0' }],
  ];
  for (const [error_code, hotel, own] of cases) {
    const { status, body } = await askForRooms(hotel, own);
    assert.ok(status >= 400 && body.error_description, error_code);
    assert.equal(body.error_code, error_code, `${hotel} ${JSON.stringify(own)}`);
  }
  // A hotel with an empty list of rooms still succeeds, unlike one that is sold out.
  assert.deepEqual((await askForRooms('The Empty Saddle')).body.rooms, []);
});
