/*
 * Tests the search for good loads in two ways. The first test looks at the shape and limits of the
 * answer and at queries that are refused. The second asks four parts of the sandbox about the same
 * flight and expects the same flight and the same number of free seats, before and after a seat is
 * taken. Both tests share one sandbox, so seats taken and watchers added stay for whatever runs
 * later.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { airportWith, type Airport } from '../core/airports.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';
import { recordOf } from '../watchlist/watched-flight.ts';
import { journeysBetween } from './connections.ts';
import type { Flight } from './flight.ts';
import { readLoadKey } from './load-key.ts';
import { findFlight } from './timetable.ts';

/**
 * The part of a flight load that the tests read. `id` is a load key, which `readLoadKey`
 * understands.
 */
interface Load {
  id: string;
  available_seats: number;
  total_seats: number;
  airline_code: string;
  flight_number: string;
  departure_date: string;
  departure_airport: string;
  arrival_airport: string;
}

const { sandbox, ask, logIn } = await testSandbox();
const logInAsOrdinary = async (): Promise<string> => (await logIn('ordinary')).body.access_token;

/**
 * SY is among them on purpose: it tells no loads, so its flights must be missing from the answer.
 */
const airlines = ['NV', 'TL', 'MR', 'SY', 'HA', 'UA'];

/**
 * `variables` replace single defaults. `field` is written into the text of the query itself, so
 * that a name the schema doesn't have can be tried.
 */
function query(token: string, variables = {}, field = 'id') {
  const body = {
    variables: {
      location: 'LIS',
      date_from: day(20),
      date_to: new Date('2030-01-01').toISOString(),
      airline_codes: airlines,
      ...variables,
    },
    query: `query ($location: String, $date_from: String, $date_to: String, $airline_codes: [String!]!) {
      loadByLocation(location: $location, date_from: $date_from, date_to: $date_to, airline_codes: $airline_codes) {
        count arrival_airport __typename
        flight_loads {
          ${field} available_seats total_seats offline_indicator airline_code departure_date flight_number
          departure_airport arrival_airport service_class tool
        }
      }
    }`,
  };
  return ask('POST /api/v1/flights/flight_loads_data/graphql.json', { token, body });
}

/**
 * Puts the loads of all destinations in one list, in the order of the answer.
 */
const goodLoads = async (token: string): Promise<Load[]> =>
  (await query(token)).body.data.loadByLocation.flatMap(
    ({ flight_loads }: { flight_loads: Load[] }) => flight_loads,
  );

test('one may fly anywhere on flights with many free seats on that day', async () => {
  const token = await logInAsOrdinary();
  const { loadByLocation } = (await query(token)).body.data;
  assert.ok(loadByLocation.length > 30);
  for (const { count, arrival_airport, flight_loads, __typename } of loadByLocation) {
    assert.equal(__typename, 'LoadByLocationResult');
    assert.equal(count, flight_loads.length);
    // Destinations without good flights are left out, and 30 is the most that one may have.
    assert.ok(count > 0 && count <= 30);
    for (const load of flight_loads as Load[]) {
      assert.equal(load.arrival_airport, arrival_airport);
      assert.equal(load.departure_date, day(20));
      assert.ok(load.available_seats >= 10);
      assert.ok(airlines.includes(load.airline_code) && load.airline_code !== 'SY', 'Sylvane tells no loads');
    }
  }
  // No airlines is a valid question with an empty answer, not an error.
  assert.deepEqual((await query(token, { airline_codes: [] })).body, { data: { loadByLocation: [] } });
  // One fails by its airport, one by a day that February doesn't have, one by a field that the
  // schema doesn't know.
  for (const refused of [
    query(token, { location: 'Lisbon' }),
    query(token, { date_from: '2027-02-30' }),
    query(token, {}, 'unknown'),
  ]) {
    assert.ok((await refused).body.errors.length);
  }
});

test('timetable, load keys, watchers and fly anywhere agree, in whatever order they are asked', async () => {
  const token = await logInAsOrdinary();
  /** What each says of the flight of a good load. */
  const asked = {
    // Asks the whole query anew each time, so that it sees the seats taken in between. The load
    // has to be a good one still, or nothing is found.
    async anywhere({ id }: Load) {
      const load = (await goodLoads(token)).find((load) => load.id === id) as Load;
      const from = airportWith(load.departure_airport) as Airport;
      const flight = findFlight(load.airline_code, load.flight_number, load.departure_date, from) as Flight;
      return { flight, free: load.available_seats };
    },
    async timetable({ flight_number, ...load }: Load) {
      const [from, to] = [load.departure_airport, load.arrival_airport].map(airportWith) as Airport[];
      const found = journeysBetween(from, to, load.departure_date).filter(
        ([{ number }]) => number === flight_number,
      );
      // Journeys with a change may begin with this flight too, so only those of one leg are
      // counted. The first leg of each has the number asked for, therefore the first journey will
      // do below.
      assert.equal(found.filter(({ length }) => length === 1).length, 1);
      const [[flight]] = found;
      return { flight, free: sandbox.world.flights.seats.free(flight, 'Y') };
    },
    async loadKey({ id }: Load) {
      const { flight, cabin } = readLoadKey(id) as { flight: Flight; cabin: 'Y' };
      return { flight, free: sandbox.world.flights.seats.free(flight, cabin) };
    },
    // Goes the longest way: it saves a watcher, finds its id, refreshes it and reads the flight
    // from the load key that comes back.
    async watcher({ id }: Load) {
      const { flight } = readLoadKey(id) as { flight: Flight };
      const watchlist = {
        serviceClass: 'Y',
        flights: [JSON.stringify(recordOf(flight))],
        watchlist_notification_type_ids: [],
      };
      await ask('POST /flights/ticketing/check_load_watcher.json', { token, body: { watchlist } });
      // The new watcher is taken to be the last in the list, so no other may be added in between.
      const { api_id } = (await ask('GET /api/v1/flights/watchers.json', { token })).body.at(-1);
      const { watcher } = (await ask(`GET /watchlist/watchers/${api_id}/refresh.json`, { token })).body;
      const { last_load_check_status, flightLoadKeyEconomy } = watcher.watching_data;
      // The free seats stand before the slash: "42/…" gives 42.
      const free = Number(last_load_check_status.value.split('/')[0]);
      return { flight: readLoadKey(flightLoadKeyEconomy)?.flight, free };
    },
  };

  // More than 10, because one seat is taken below: 11 becomes 10, which is just enough to stay a
  // good load. With 10 it would fall to 9, and `anywhere` would no longer find it.
  const loads = (await goodLoads(token)).filter(
    ({ airline_code, available_seats }) => airline_code === 'NV' && available_seats > 10,
  );
  // The first and the last load have to be different flights. The numbers in `loads` are from
  // before any seat was taken, so a second round on the same flight would expect one too many. The
  // order is reversed to show that no answer depends on an earlier one.
  for (const [load, order] of [
    [loads[0], ['anywhere', 'timetable', 'loadKey', 'watcher']],
    [loads.at(-1) as Load, ['watcher', 'loadKey', 'timetable', 'anywhere']],
  ] as const) {
    const answers = [];
    // One after the other, as the order is what is tested.
    for (const who of order) answers.push(await asked[who](load));
    assert.equal(answers[0].free, load.available_seats);
    for (const answer of answers) assert.deepEqual(answer, answers[0]);

    // Taken directly from the shared seats, without a request. If 42 were free, all four have to
    // say 41 now.
    sandbox.world.flights.seats.take(answers[0].flight as Flight, 'Y', 1);
    for (const who of order) assert.equal((await asked[who](load)).free, load.available_seats - 1);
  }
});
