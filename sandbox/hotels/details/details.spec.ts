/*
 * Checks hotel pages and the recommendations beside them against a running sandbox. Hotels are
 * taken from the catalogue by name, so the tests hold on to particular known hotels and their ids,
 * picture counts and prices.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { testSandbox } from '../../testing/client.ts';
import { hotelCalled } from '../catalogue.ts';
import { idsOf, longIdOf } from '../ids.ts';

const { ask, logIn } = await testSandbox();

let token: string;
// A new login before each test also undoes the change to another member in the last one.
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));
/**
 * A slash, a question mark or a hash in an id would otherwise change the path.
 */
const details = (id: string) => ask(`GET /api/v1/hotels/${encodeURIComponent(id)}.json`, { token });

test('every id of a hotel finds it', async () => {
  const hotel = hotelCalled('Bed/Breakfast; 50% #1?');
  for (const id of [...Object.values(idsOf(hotel)), longIdOf(hotel), `000${hotel.orvo}`]) {
    assert.equal((await details(id)).body.name, hotel.name, id);
  }
  // This is what a hotel without an orvo would answer to if the lookup did not check for one.
  assert.equal((await details('000undefined')).body.error_code, 'NotFound');
});

test('hotels have as many pictures as they should, each under an address of its own', async () => {
  const counts = { 'Hotel Ribeira Nova': 24, 'Hotel High Plains': 60, 'The Blank Wall': 0 };
  for (const [name, count] of Object.entries(counts)) {
    const { images } = (await details(idsOf(hotelCalled(name)).id)).body;
    assert.equal(images.length, count, name);
    // A set drops repeated addresses, so its size falls below the count if two pictures share one.
    const addresses = new Set<string>(images.map(({ url }: { url: string }) => url));
    assert.equal(addresses.size, count, name);
    for (const address of addresses) assert.equal((await fetch(`http:${address}`)).status, 200, address);
  }
});

test('others like a hotel are in its town, with a price for the same stay in the currency of the member', async () => {
  token = (await logIn('paysInEuros')).body.access_token;
  const query = new URLSearchParams({
    checkin: '2099-06-08',
    checkout: '2099-06-12',
    rooms: '2',
    'guests[]': '2|1,5',
    similarTo: `000${hotelCalled('Casa do Miradouro').orvo}`,
  });
  const { hotels, meta } = (await ask(`GET /api/v3/recommendations/hotels?${query}`, { token })).body;
  assert.equal(meta.summary.applied_currency_exchange_rate.to, 'EUR');
  const { name, display_rate, total, number_of_rooms } = hotels[0];
  // Four nights from Monday to Friday in two rooms: 106.2 * 4 * 2 = 849.6. No Friday or Saturday
  // night is among them, so no weekend extra comes in.
  assert.deepEqual([name, display_rate, total, number_of_rooms], ['Hotel Ribeira Nova', 106.2, 849.6, 2]);
  assert.ok(hotels.length >= 3);
});
