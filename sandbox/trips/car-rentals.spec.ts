/*
 * Checks how rented cars are cancelled and listed, through the sandbox's HTTP interface and as
 * different sample members. `open` logs one of them in, picks a rental by its airport and returns
 * calls bound to that token and id. Both tests share one sandbox, so a cancellation in one would
 * be seen by the other; they keep to different airports.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

async function open(airport: string, name: SampleName = 'ordinary') {
  const token = (await logIn(name)).body.access_token;
  const { all } = sandbox.world.trips.carRentals;
  // The first match counts: two samples are fetched in DEN, and the upcoming one, which refuses to
  // be cancelled, is stored before the past one.
  const { id } = all.find(({ offer }) => offer.rental.station.code === airport)!;
  const list = async (half: string) => {
    const query = `${half}=true&show_all=true&page_number=1&page_size=20`;
    const { body } = await ask(`GET /api/v2/cars_reservations.json?${query}`, { token });
    // The rentals are read from the answer's first value, whatever key it stands under.
    const [{ data }] = Object.values<{ data: { api_id: string }[] }>(body);
    return data.some(({ api_id }) => api_id === id);
  };
  return {
    record: async () => (await ask(`GET /api/v1/car_reservations/${id}.json`, { token })).body,
    cancel: () => ask(`DELETE /cars/reservations/cancel/${id}.json`, { token }),
    lists: async () => [await list('future'), await list('history')],
  };
}

test('a car is cancelled once, by whoever has booked it, and is a past one then', async () => {
  const { record, cancel, lists } = await open('JFK', 'friend');
  const shared = await open('JFK');
  assert.ok((await shared.cancel()).body.error);
  // The refused attempt must have changed nothing: the car is still in the upcoming half and not
  // in the past one.
  assert.deepEqual([(await record()).is_canceled, await lists()], [false, [true, false]]);

  assert.ok((await cancel()).body.message);
  assert.equal(sandbox.outbox.at(-1)?.subject, 'Your car in New York is cancelled');
  assert.deepEqual([(await shared.record()).is_canceled, await shared.lists()], [true, [false, true]]);
  assert.ok((await cancel()).body.error);
  assert.equal((await (await open('JFK', 'partner')).cancel()).status, 404);
});

test('one company refuses to cancel', async () => {
  const { record, cancel } = await open('DEN');
  assert.ok((await cancel()).body.error);
  assert.equal((await record()).is_canceled, false);
});
