/*
 * Checks the hotel watchers over HTTP, on one sandbox for the whole file. The first test follows a
 * single watcher from adding through the list to removal, with the refusals in between. The others
 * take the sample stays of two members and ask for the same stay on the hotel's page and at the
 * choice of a room, where type, rate and total must agree with the list.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { day } from '../core/days.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import { idsOf } from '../hotels/ids.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

/**
 * Four nights, which with two rooms make the 8 in the total cost below.
 */
const [checkin, checkout] = [day(30), day(34)];
const ribeira = {
  address: 'PT, Lisbon',
  city: 'Lisbon',
  checkin,
  checkout,
  display_rate: 118,
  guests: ['2,5', '1'],
  hotel_name: 'Hotel Ribeira Nova',
  rating: 4,
  rooms: 2,
};

test('a watched hotel is in the list of who watches it, until it is taken off', async () => {
  // No sample stays belong to this member, so the list starts empty.
  const { access_token: token } = (await logIn('notEnrolled')).body;
  const list = async () => (await ask('GET /api/v1/hotels/watchers.json', { token })).body.data;
  const hotel = hotelCalled(ribeira.hotel_name);
  const { id, hotel_id, displayable_id } = idsOf(hotel);
  const { orvo } = hotel;
  const body = { ...ribeira, orvo, hotel_id: `000${orvo}`, hotel_service_id: displayable_id };
  const watch = async (change = {}) =>
    (await ask('POST /api/v1/hotels/watchers.json', { token, body: { ...body, ...change } })).status;

  assert.equal(await watch(), 200);
  // The id, the times in the prices and the port in the picture's address can vary, so they are
  // taken out and the rest is compared whole.
  const [{ id: watcher, prices, hotel_thumbnail, ...watched }] = await list();
  assert.deepEqual(watched, {
    orvo,
    hotel_id: `EAN:PKG:${hotel_id}`,
    hotel_displayable_id: displayable_id,
    hotel_name: ribeira.hotel_name,
    hotel_city: 'Lisbon',
    hotel_star_rating: 4,
    accommodation_type: { id: 0, type: 'hotel' },
    room_id: `${id}R1`,
    room_type: 'Deluxe Double Room, River View',
    room_latest_rate: 118,
    room_latest_display_rate: 118,
    room_total_cost: 8 * 118,
    room_display_currency: 'USD',
    checkin,
    checkout,
    guests: ribeira.guests,
    rooms: 2,
    state: 'available',
    watch_all_rooms: true,
  });
  assert.match(hotel_thumbnail, /^\/\/localhost:\d+\/pictures\//);
  assert.deepEqual(
    prices.map(({ price }: { price: number }) => price),
    [118],
  );

  // The fields are well formed in these requests, so it is the route's own rules that refuse them
  // with 422. Guests sent as one string instead of a list fail earlier, with 400.
  assert.equal(await watch({ hotel_id: id }), 422, 'a hotel with a number goes by it');
  assert.equal(await watch({ hotel_name: 'Casa do Miradouro' }), 422);
  assert.equal(await watch({ checkin: checkout }), 422);
  assert.equal(await watch({ checkin: day(-2) }), 422);
  assert.equal(await watch({ rooms: 1 }), 422);
  assert.equal(await watch({ guests: '2,5|1' }), 400);

  const remove = async (token: string) =>
    (await ask(`DELETE /api/v1/hotels/watchers/${watcher}.json`, { token })).status;
  // The other member tries first, while there is still something to remove.
  assert.equal(await remove((await logIn('partner')).body.access_token), 404, "somebody else's");
  assert.equal((await list()).length, 1);
  assert.equal(await remove(token), 200);
  assert.deepEqual(await list(), []);
});

// The counts are those of the sample stays. The currency must be the member's own, for the list is
// priced in it.
for (const [name, count, currency] of [
  ['ordinary', 5, 'USD'],
  ['paysInPesos', 50, 'MXN'],
] as const) {
  test(`each stay that ${name} watches costs the same on the hotel's page and at the checkout`, async () => {
    const { access_token: token } = (await logIn(name)).body;
    const watchers = (await ask('GET /api/v1/hotels/watchers.json', { token })).body.data;
    assert.equal(watchers.length, count);

    for (const watcher of watchers) {
      const { hotel_id, hotel_name, room_id, checkin, checkout, rooms } = watcher;
      const query = new URLSearchParams({ id: hotel_id, rid: room_id, currency, checkin, checkout, rooms });
      // Appended one by one, so that each room keeps its own entry: "2,5,9" and "1" stay two.
      for (const room of watcher.guests) query.append('guests[]', room);

      const page = await ask(`GET /api/v1/rooms.json?${query}`, { token });
      const listed = page.body.rooms.find((room: { room_id: string }) => room.room_id === room_id);
      const chosen = await ask(`GET /api/v1/rooms/${hotel_id}.json?${query}`, { token });
      // A room can be on the page and yet be gone once it is chosen.
      assert.equal(chosen.status, watcher.state === 'unavailable' ? 422 : 200, hotel_name);

      // A refused choice brings no `room`, and then the listed one is compared twice.
      for (const room of [listed, chosen.body.room ?? listed]) {
        assert.equal(room.type, watcher.room_type);
        assert.equal(room.display_rate, watcher.room_latest_display_rate, hotel_name);
        // The last factor of the history is 1, so it ends at today's rate.
        assert.equal(room.display_rate, watcher.prices.at(-1).price);
        assert.equal(room.total_cost, watcher.room_total_cost, hotel_name);
      }
    }
  });
}
