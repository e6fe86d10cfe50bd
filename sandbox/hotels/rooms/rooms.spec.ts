import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { testSandbox } from '../../testing/client.ts';
import { hotelCalled } from '../catalogue.ts';
import { idsOf } from '../ids.ts';
import { priceOf } from '../rates.ts';

const { ask, logIn } = await testSandbox();
const ribeira = hotelCalled('Hotel Ribeira Nova');

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

/** Monday to Friday at Hotel Ribeira Nova, unless told otherwise. */
const roomsOf = (own: Record<string, string | string[]> = {}) => {
  const query = new URLSearchParams();
  const usual = {
    id: idsOf(ribeira).displayable_id,
    checkin: '2099-06-08',
    checkout: '2099-06-12',
    rooms: String([own['guests[]'] ?? '2'].flat().length),
    currency: 'USD',
    'guests[]': '2',
  };
  for (const [key, values] of Object.entries({ ...usual, ...own })) {
    for (const value of [values].flat()) query.append(key, value);
  }
  return ask(`GET /api/v1/rooms.json?${query}`, { token });
};

test('the first room costs what the card of the hotel says', async () => {
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12' };
  for (const currency of ['USD', 'EUR', 'MXN']) {
    for (const guests of [['2'], ['2', '3,5']]) {
      const { rooms, meta } = (await roomsOf({ currency, 'guests[]': guests })).body;
      const card = priceOf(ribeira, { ...stay, guests }, currency);
      const { display_rate, retail_rate, total, total_cost, comparison_prices } = rooms[0];
      assert.equal(meta.summary.applied_currency_exchange_rate.to, currency);
      assert.deepEqual(
        [display_rate, retail_rate, total, total_cost, comparison_prices],
        [card.rate, card.publicRate, card.total, card.totalCost, card.competitors],
      );
    }
  }
});
