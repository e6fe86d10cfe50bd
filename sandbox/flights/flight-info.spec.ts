/*
 * Asks the sandbox over HTTP, as an ordinary member, for the facts of a flight and for its
 * stand-by list. Both answers depend on the whole query, so a wrong destination or aircraft type
 * has to end in an error. One log-in at the start gives the token for every request.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

// In some weeks the clocks of both places are closer together.
const day = '2027-06-07';

const { ask, logIn } = await testSandbox();

test('facts and stand-by lists are those of the flight that is asked for', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  const facts = (query: Record<string, string>) =>
    ask(`GET /flights/ticketing/flight_details.json?${new URLSearchParams(query)}`, { token });
  // It leaves at 21:15 and lands at 09:20 on the next day. That is 12h 5m by the clocks, less the
  // 5 hours between the zones: 7h 5m.
  const overnight = { departure: 'JFK', arrival: 'LIS', flightDate: day, flightNumber: 'NV-1289' };
  assert.deepEqual((await facts(overnight)).body.detail, [
    {
      flightTime: '7h 5m',
      dayDifference: '1',
      distance: 3358,
      zone: '5',
      aircraft: 'Halden H40',
      operatedByAirline: 'Norvane Air',
    },
  ]);
  // The number alone isn't enough: NV 1289 goes to LIS.
  assert.ok((await facts({ ...overnight, arrival: 'MIA' })).body.error);

  const listOf = async (number: string, aircraftTypes = 'H12') => {
    const query = { departures: 'JFK', arrivals: 'DEN', flightDates: day, flightNumbers: `NV-${number}` };
    const path = `/flights/ticketing/stand_by_lists.json?${new URLSearchParams({ ...query, aircraftTypes })}`;
    return (await ask(`GET ${path}`, { token })).body;
  };
  const [{ passengers }] = (await listOf('913')).flightLists;
  assert.equal(passengers.length, 60);
  // With `order` set to 0 for everyone, two entries of the same person would become one string,
  // and the set would be smaller than 60.
  assert.equal(new Set(passengers.map((one: object) => JSON.stringify({ ...one, order: 0 }))).size, 60);
  passengers.forEach((passenger: Record<string, string | number>, index: number) => {
    assert.equal(passenger.order, index + 1);
    assert.match(`${passenger.boardingPriority} ${passenger.dateHire}`, /^S[1-5] \d\d\/\d\d\/\d{4}$/);
  });
  // An empty stand-by list is an object without `passengers`, not an empty array.
  assert.deepEqual(await listOf('914'), { flightLists: [{}] });
  // NV 913 is flown with an H12, so another type is refused.
  assert.ok((await listOf('913', 'C80')).error);
});
