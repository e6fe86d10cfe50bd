/*
 * Checks how flights are found, saved, opened and deleted when a member looks up free seats.
 * `member` logs in and returns the requests with the token filled in. Flights from `find` go
 * through `toSave`, which gives them the names and forms that the saving route compares, and then
 * to `save`. Days are counted from today or taken as a weekday, because some flights don't fly
 * daily.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { day, daysBetween, weekday } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { roadOf, type OfferedFlight } from '../../testing/flight-search.ts';

const { ask, logIn } = await testSandbox();

/**
 * An offered segment, with its other fields readable as text.
 */
type FoundFlight = OfferedFlight['segments'][number] & Record<string, string>;

async function member(name: 'ordinary' | 'partner' = 'ordinary') {
  const { access_token: token } = (await logIn(name)).body;
  const saved = (id: unknown, method = 'GET') =>
    ask(`${method} /flights/check_loads/check_load/${id}.json`, { token });
  return {
    token,
    saved,
    /** "NV JFK DEN", on that day. */
    async find(wanted: string, departure_date: string): Promise<FoundFlight[]> {
      const [transporting_airline, departure_location, arrival_location] = wanted.split(' ');
      const body = { departure_location, arrival_location, departure_date, transporting_airline };
      const { search_id } = (await ask('POST /flights/check_loads/searches.json', { token, body })).body;
      const flights = await roadOf(ask, token, 'check_loads').flightsOf(search_id);
      // `find` keeps one segment of each offer, so a connection would lose its other flights
      // unnoticed.
      assert.ok(flights.every(({ segments }) => segments.length === 1));
      return flights.map(({ segments: [segment] }) => segment as FoundFlight);
    },
    list: async () =>
      (await ask('GET /api/v2/flights/check_loads/check_loads_searches.json', { token })).body,
    // Spreading the list into an object gives the keys "0", "1" and so on, as the route expects a
    // record. Without flights, the record is empty.
    save: (...flights: object[]) =>
      ask('POST /flights/check_loads/check_load.json', { token, body: { flights: { ...flights } } }),
  };
}

/**
 * Time and meridian come apart in a search but are saved as one text, "09:00" and "PM" as "09:00
 * PM".
 */
const toSave = (flight: FoundFlight) => ({
  airline_code: flight.airlineCode,
  flight_number: flight.flightNumber,
  date: flight.departureDate,
  departure_code: flight.departureCode,
  departure_time: `${flight.departureTime} ${flight.departureMeridian}`,
  arrival_code: flight.arrivalCode,
  arrival_time: `${flight.arrivalTime} ${flight.arrivalMeridian}`,
  flight_time: flight.flightTime,
  flight_load_economy: flight.flightLoadKeyEconomy,
  flight_load_first: flight.flightLoadKeyFirst,
});

const numbersOf = (flights: FoundFlight[]) => flights.map(({ flightNumber }) => flightNumber);

test('a search finds the flights of an airline in the order of their day, whatever is free on them', async () => {
  const { find } = await member();
  // HA918 flies on this Monday but not on this Saturday, so both kinds of day are needed.
  const [saturday, monday] = [weekday(6, 2), weekday(1, 2)];
  assert.deepEqual(numbersOf(await find('NV LIS JFK', monday)), ['1284', '1286', '1288', '1290']);
  assert.deepEqual(numbersOf(await find('HA JFK DEN', monday)), ['918']);
  assert.deepEqual(await find('HA JFK DEN', saturday), []);

  const toDenver = await find('NV JFK DEN', saturday);
  // Whether there is a key for first class, one for economy, and whether the load is shown, by
  // flight number.
  const facts = Object.fromEntries(
    toDenver.map(({ flightNumber, flightLoadKeyFirst, flightLoadKeyEconomy, showFlightLoad }) => [
      flightNumber,
      [!!flightLoadKeyFirst, !!flightLoadKeyEconomy, showFlightLoad],
    ]),
  );
  // Compares only these four, whatever else flies. Number 915 has no first class, 916 no economy,
  // and 917 has both keys though its load isn't shown.
  assert.partialDeepStrictEqual(facts, {
    905: [true, true, true],
    915: [false, true, true],
    916: [true, false, true],
    917: [true, true, false],
  });
});

test('the seats are those of the tickets, also where there is no economy class', async () => {
  const { token, find } = await member();
  // The search for tickets takes its day as a number of days from today, the other one as a date.
  // Both must mean the same Monday.
  const inDays = daysBetween(day(0), weekday(1, 2));
  const road = roadOf(ask, token);
  const tickets = await road.flightsOf((await road.search({ 'JFK DEN': inDays })).body.search_id);
  for (const { flightNumber, flightLoadKeyFirst, flightLoadKeyEconomy } of await find(
    'NV JFK DEN',
    day(inDays),
  )) {
    // Tickets name a flight with its airline, "NV905", where a segment has just "905".
    const offered = tickets.find(
      ({ flightDetailsParams }) => flightDetailsParams.flightNumber === `NV${flightNumber}`,
    );
    // If the tickets lack the flight, `offered` is undefined and the comparison fails.
    assert.partialDeepStrictEqual(offered?.segments[0], { flightLoadKeyFirst, flightLoadKeyEconomy });
  }
});

test('flights are saved as they were found, for who has saved them, until they are deleted', async () => {
  // The partner starts without saved searches, as the samples belong to the ordinary member.
  const { find, list, save, saved } = await member('partner');
  assert.deepEqual(await list(), []);
  // One flight without first class and one without economy, so each has just one of the two keys.
  const found = (await find('NV JFK DEN', day(9))).filter(({ flightNumber }) =>
    ['915', '916'].includes(flightNumber),
  );
  const flights = found.map(toSave);
  // Three refusals: nothing chosen, a date that isn't the flight's, and a load key that names no
  // flight. Only the date fails as a field, with 400.
  assert.equal((await save()).status, 422);
  assert.equal((await save({ ...flights[0], date: '' })).status, 400);
  assert.equal((await save({ ...flights[0], flight_load_economy: 'A;B' })).status, 422);
  assert.equal((await save(...flights)).status, 200);

  // Exactly one search in the list also shows that the refused ones were not kept.
  const [{ check_load_id: id, created_at, ...search }, ...others] = await list();
  assert.deepEqual(others, []);
  assert.ok(Date.now() - Date.parse(created_at) < 60_000);
  assert.deepEqual(search, { departure_code: 'JFK', arrival_code: 'DEN', flight_date: day(9) });
  const kept = (await saved(id)).body[day(9)];
  // Number 916 is still second, as it was sent. Its missing economy class is told as an empty key.
  assert.partialDeepStrictEqual(kept[1], {
    flight_number: '916',
    departure_time: '09:00 PM',
    flight_time: '4:20',
    flight_load_key_economy: '',
    flight_load_key_first: flights[1].flight_load_first,
  });

  // For another member the search doesn't exist. The owner's own deletion works afterwards, so the
  // attempt before it has removed nothing.
  const other = await member();
  assert.equal((await other.saved(id)).status, 404);
  assert.equal((await other.saved(id, 'DELETE')).status, 404);
  assert.equal((await saved(id, 'DELETE')).status, 200);
  assert.deepEqual(await list(), []);
});

test('the ordinary member has saved searches, one of them with ten flights', async () => {
  const { list, saved } = await member();
  const counts = [];
  for (const { check_load_id, departure_code, arrival_code, flight_date } of await list()) {
    const flights = (await saved(check_load_id)).body[flight_date];
    counts.push([`${departure_code} ${arrival_code}`, flights.length]);
  }
  // The latest comes first, the reverse of the order in which the samples are added.
  assert.deepEqual(counts, [
    ['JFK DEN', 10],
    ['JFK LIS', 3],
    ['LIS MIA', 1],
  ]);
});
