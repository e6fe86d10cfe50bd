/*
 * Follows cancellations of hotel stays from the request to the record, the list of upcoming stays
 * and the mail. `open` logs a member in and binds the calls to one stay, found by its hotel. The
 * sandbox and its changes are shared by the tests, so each works on a hotel of its own, and the
 * steps within a test build on one another.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

async function open(hotel: string, name: SampleName = 'ordinary') {
  const token = (await logIn(name)).body.access_token;
  const stay = sandbox.world.trips.hotelStays.all.find((stay) => stay.hotel.name === hotel)!;
  return {
    stay,
    record: async () => (await ask(`GET /api/v1/hotels/itineraries/${stay.id}.json`, { token })).body,
    upcoming: async () => {
      const query = 'page_size=20&page_number=1&future=true&pnr=&segment=future';
      const { reservations } = (await ask(`GET /api/v2/hotels/reservations.json?${query}`, { token })).body;
      // Stays are told apart by hotel name alone, so this suits hotels where the member has a
      // single upcoming stay.
      return reservations.data.some(({ hotelName }: { hotelName: string }) => hotelName === hotel);
    },
    /** One room, or all of them. */
    cancel: (room = '') => {
      const query = new URLSearchParams({
        cancel_full_itinerary: room ? '0' : '1',
        room_confirmation: room,
        platform: 'App',
      });
      return ask(`DELETE /profile/reservations/lodgings/${stay.id}.json?${query}`, { token });
    },
  };
}

test('a stay is over once its last room is cancelled, and can be booked again', async () => {
  const { stay, record, upcoming, cancel } = await open('Hostal del Llimoner');
  const { member, hotel } = stay;
  const [first, second] = (await record()).room_confirmations;
  assert.equal((await cancel(first.confirmation_number)).status, 200);
  const { cancellable_full_itinerary, local_status, room_confirmations } = await record();
  // The first value is false from the start, as this hotel cancels room by room. The stay remains
  // booked because its second room still is.
  assert.deepEqual(
    [
      cancellable_full_itinerary,
      local_status,
      ...room_confirmations.map((room: typeof first) => room.cancelable),
    ],
    [false, 'BOOKED', false, true],
  );
  // `first` was read before the cancellation, so the mail has to name the amount that the member
  // was shown then.
  assert.ok(sandbox.outbox.at(-1)?.text.includes(first.cancellation_refund_amount.toFixed(2)));
  assert.ok((await cancel(first.confirmation_number)).body.error);
  // The whole stay is refused since one of its rooms is cancelled already.
  assert.ok((await cancel()).body.error);
  assert.ok(await upcoming());

  await cancel(second.confirmation_number);
  assert.equal((await record()).local_status, 'CANCELLED');
  assert.equal(await upcoming(), false);
  // `similar` passes over stays that are given up entirely, so this one no longer counts as a
  // double booking of the same days.
  assert.deepEqual(sandbox.world.trips.hotelStays.similar(member, hotel, stay), []);
});

test('only who has booked a stay cancels it, and a room alone only where that can be', async () => {
  const { cancel } = await open('Hotel Ribeira Nova', 'friend');
  assert.equal((await cancel()).status, 404);
  const own = await open('Hotel Ribeira Nova');
  const [{ confirmation_number }] = (await own.record()).room_confirmations;
  // The hotel isn't among those that cancel room by room. The refusal leaves the room as it was,
  // which the next line needs to cancel the whole.
  assert.ok((await own.cancel(confirmation_number)).body.error);
  assert.ok((await own.cancel()).body.message);
});
