/*
 * Checks the flight watchers over HTTP, on one sandbox that the tests share in turn. The first
 * test refreshes each sample watcher of a member, compares how the free seats are told, then takes
 * seats directly in the world behind the server and refreshes again. The second adds a watcher for
 * another member, after requests that must be refused, and removes it. At its end it counts the
 * first member's four samples, so what one test leaves behind matters to the next.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

const logInAs = async (name: SampleName): Promise<string> => (await logIn(name)).body.access_token;
/**
 * The body is the bare array, while the hotel watchers come wrapped in `data`.
 */
const listOf = async (token: string) => (await ask('GET /api/v1/flights/watchers.json', { token })).body;

test('each airline tells the free seats of a watched flight in its own way, at every check anew', async () => {
  const token = await logInAs('ordinary');
  const refresh = async ({ api_id }: { api_id: string }) => {
    const { watcher } = (await ask(`GET /watchlist/watchers/${api_id}/refresh.json`, { token })).body;
    assert.equal(watcher.api_id, api_id);
    return watcher;
  };

  const before = await listOf(token);
  const loads = [];
  for (const watcher of before) {
    const { updated_at, watching_data } = await refresh(watcher);
    // The sample times lie in the past, so a refresh must bring a later one.
    assert.ok(updated_at > watcher.updated_at);
    loads.push(watching_data.last_load_check_status);
  }
  // Told apart by position: the sample flights come in the order they were added, so a new one
  // between them would shift these names.
  const [number, face, never, percent] = loads;
  assert.deepEqual([number, never], [{ value: '42/264' }, { value: 'N/A' }]);
  assert.match(face.face, /^(happy|fair|sad)$/);
  assert.match(percent.value, /^\d+%$/);

  const { watchlist, flights } = sandbox.world;
  const [{ flight }] = watchlist.flights.of(sandbox.world.account.members.sample.ordinary);
  // Five of the 42 free seats go, which leaves 37, while the 264 seats of the cabin stay the same.
  flights.seats.take(flight, 'Y', 5);
  const { watching_data } = await refresh(before[0]);
  assert.deepEqual(watching_data.last_load_check_status, { value: '37/264' });
});

test('a flight is watched by who asks for it, until it is taken off', async () => {
  const flight = {
    departureAirportCode: 'LIS',
    arrivalAirportCode: 'JFK',
    arrivalDate: day(9),
    departureDate: day(9),
    arrivalTime: '1:50 pm',
    departureTime: '10:45 am',
    entitlement: 'sa',
    flightLoadKeyEconomy: '',
    flightLoadKeyFirst: `H40;NV;1284;${day(9)};LIS;JFK;1045AM;F`,
    flightNumber: '1284',
    transportingCarrier: 'NV',
  };
  const [token, other] = [await logInAs('partner'), await logInAs('ordinary')];
  // `change` overrides fields of the valid flight, which travels as a JSON string within the list.
  const watch = async (change = {}, tool = 'ticketing') => {
    const flights = [JSON.stringify({ ...flight, ...change })];
    const watchlist = { serviceClass: 'F', flights, watchlist_notification_type_ids: [9, 11, 13, 15] };
    return (await ask(`POST /flights/${tool}/check_load_watcher.json`, { token, body: { watchlist } }))
      .status;
  };

  assert.equal(await watch({ departureTime: '10:45' }), 400);
  assert.equal(await watch({ arrivalAirportCode: 'New York' }), 400);
  // The key names flight 1283, the record 1284.
  assert.equal(await watch({ flightLoadKeyFirst: `H40;NV;1283;${day(9)};LIS;JFK;1045AM;F` }), 400);
  assert.equal(await watch({}, 'undefined'), 400);
  // The same request unchanged passes, so each refusal above came from its one change.
  assert.equal(await watch(), 200);

  // This member has no sample flights, so a single entry also proves that the refused requests
  // added nothing.
  const [{ id, api_id, watching_data }, ...rest] = await listOf(token);
  assert.deepEqual(rest, []);
  assert.partialDeepStrictEqual(watching_data, {
    ...flight,
    departureAirportName: 'Lisbon',
    arrivalAirportName: 'New York',
    bookingClassDescription: 'First',
  });

  const remove = async (token: string, id: string) =>
    (await ask(`DELETE /api/v1/flights/watchers/${id}.json`, { token })).status;
  assert.equal(await remove(token, id), 404, 'loads are checked under another id');
  assert.equal(await remove(other, api_id), 404, "somebody else's");
  assert.equal(await remove(token, api_id), 200);
  assert.deepEqual(await listOf(token), []);
  assert.equal((await listOf(other)).length, 4);
});

test('members hear of changes where they can be reached', async () => {
  const token = await logInAs('ordinary');
  assert.deepEqual((await ask('GET /api/v1/watchlist_preferences.json', { token })).body, {
    notification_preference: {
      email: 'ines.moreau@norvane.example',
      phone_country_code: '1',
      phone: '6175550101',
    },
    flight_notification_types_ids: [9, 11, 13, 15],
  });
});
