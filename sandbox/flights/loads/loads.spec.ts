/*
 * Tests the routes for free seats and for predictions through HTTP requests to one sandbox, which
 * all tests here share. A test logs in as a sample member, searches for flights, takes the load
 * keys from their segments and asks for each load. Where the answer is a ticket, it polls until
 * the status is 3 or the expected statuses run out. The figures belong to the sample flights, so a
 * change to those changes what is expected here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { day } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { roadOf, type OfferedFlight } from '../../testing/flight-search.ts';

const { ask, logIn } = await testSandbox();
const logInAs = async (name: SampleName): Promise<string> => (await logIn(name)).body.access_token;

const flightsTo = async (token: string, route: string): Promise<OfferedFlight[]> => {
  const road = roadOf(ask, token);
  return road.flightsOf((await road.search({ [route]: 9 })).body.search_id);
};

/**
 * The key holds semicolons, so it is encoded to pass as one part of the path.
 */
const load = async (token: string, key: string) =>
  (await ask(`GET /flights/ticketing/flight_loads/${encodeURIComponent(key)}.json`, { token })).body;

/**
 * The route wants each id as both name and value. Another tool than the default lets a test poll
 * under the wrong one.
 */
async function poll(token: string, tickets: string[], tool = 'ticketing') {
  const body = {
    tickets: JSON.stringify(Object.fromEntries(tickets.map((id) => [id, id]))),
    act: 'checkFlightLoad',
  };
  return (await ask(`POST /flights/${tool}/flight_loads/flight_load_by_tickets.json`, { token, body })).body
    .tickets;
}

test('the free seats of each hard flight are told as the first page says', async () => {
  const token = await logInAs('ordinary');
  const flights = await flightsTo(token, 'JFK DEN');
  // A flight that the search doesn't find fails the test with its number, before any load is asked
  // for.
  const keyOf = (number: string) =>
    flights.find(({ flightDetailsParams }) => flightDetailsParams.flightNumber === number)?.segments[0]
      .flightLoadKeyEconomy ?? assert.fail(number);

  for (const [number, expected] of [
    ['NV905', { value: '57/168' }],
    ['OK910', { value: '', description: '24% seats available' }],
    ['SY911', { value: 'N/A' }],
    ['NV912', { value: '-7/168' }],
  ] as const) {
    const [answer] = await load(token, keyOf(number));
    assert.partialDeepStrictEqual(answer, { id: keyOf(number), ...expected });
  }

  // One poll for each status listed: NV907 stays open for five polls and tells its load on the
  // sixth. NV908 is still open after its last poll, so it has no response, which equals the
  // undefined value.
  for (const [number, statuses, value] of [
    ['NV906', [3], '61/168'],
    ['NV907', [1, 1, 1, 1, 1, 3], '72/168'],
    ['NV908', [1, 1, 1, 1, 1, 1], undefined],
    ['NV909', [2, 2, 3], '93/168'],
  ] as const) {
    const { ticket } = await load(token, keyOf(number));
    let answer;
    for (const status of statuses) {
      answer = (await poll(token, [ticket]))[ticket];
      assert.equal(answer.status, status, number);
    }
    assert.deepEqual(
      answer.response?.map(({ id, value }: Record<string, string>) => [id, value]),
      value && [[keyOf(number), value]],
    );
  }
});

test('one poll carries the tickets of all loads of a trip, for who has asked and under the same tool', async () => {
  const token = await logInAs('ordinary');
  const trip = (await flightsTo(token, 'JFK DEN')).find(({ segments }) => segments.length === 4);
  const keys = trip?.segments.flatMap((segment) => [
    segment.flightLoadKeyFirst,
    segment.flightLoadKeyEconomy,
  ]);
  const tickets: string[] = [];
  // The tickets are issued one after the other, in the order of the keys. The figures at the end
  // are compared in that order.
  for (const key of keys ?? []) tickets.push((await load(token, key)).ticket);
  assert.equal(new Set(tickets).size, 8);

  // A poll by another member or under another tool fails before it is counted, so these two don't
  // bring the loads any nearer.
  const failed = Object.fromEntries(tickets.map((id) => [id, { status: -1 }]));
  assert.deepEqual(await poll(await logInAs('partner'), tickets), failed);
  assert.deepEqual(await poll(token, tickets, 'listing'), failed);

  const figures: string[] = [];
  // Only tickets without a load are polled again. The order of the figures also shows that no
  // ticket is done before an earlier one.
  for (let left = tickets; left.length;) {
    const answers = await poll(token, left);
    for (const id of left) if (answers[id].status === 3) figures.push(answers[id].response[0].value);
    left = left.filter((id) => answers[id].status !== 3);
  }
  assert.deepEqual(figures, ['1/12', '11/168', '2/12', '22/168', '3/12', '33/168', '4/12', '44/168']);
});

test('some members see how many seats will be left, in one version or the other', async () => {
  const load = {
    airline_code: 'NV',
    departure_airport: 'LIS',
    arrival_airport: 'JFK',
    request_id: `H40;NV;1284;${day(9)};LIS;JFK;1045AM;Y`,
    service_class: 'Y',
    available_seats: 42,
    total_seats: 264,
  };
  const v1 = { ...load, day_of_week: 1, days_until_travel: 9 };
  const v2 = { ...load, departure_date: `${day(9)} 10:45:00`, flight_number: '1284' };
  // The feature is checked before the body: v2 refuses an ordinary member with 422 though the body
  // is right. The same body sent to v1 gives 400, as it lacks the fields of that version.
  for (const [name, version, body, status] of [
    ['ordinary', 'v1', v1, 200],
    ['ordinary', 'v1', v2, 400],
    ['ordinary', 'v2', v2, 422],
    ['testsFeatures', 'v2', v2, 200],
    ['partner', 'v1', v1, 422],
  ] as const) {
    const answer = await ask(`POST /api/${version}/predict`, { token: await logInAs(name), body: [body] });
    assert.equal(answer.status, status, `${name} ${version}`);
    // Of 264 seats, 2 + 13.2 are still to go, rounded to 15, which leaves 27 of the 42.
    if (status === 200) assert.deepEqual(answer.body, [{ available_seats: 27, total_seats_requested: 264 }]);
  }
});
