/*
 * Tries the flights to Denver that go wrong in some way and compares them with what the first page
 * of the sandbox says about them. One search gives the offered flights and their load keys. The
 * two checks are then asked with those keys, and at last a selection is made in a fresh search for
 * each flight.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { day, daysBetween, weekday } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';
import { roadOf, type OfferedFlight } from '../testing/flight-search.ts';
import { hardFlightsToTry } from './hard-flights.ts';

const { sandbox, ask, logIn } = await testSandbox();

test('what goes wrong on the way to Denver stands on the first page, and goes wrong', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  const road = roadOf(ask, token);
  // HA 918 stays on the ground on days 0 and 6, so at a weekend `named` would fail for it.
  const monday = daysBetween(day(0), weekday(1, 2));
  const search = async () => (await road.search({ 'JFK DEN': monday })).body.search_id;
  const flights = await road.flightsOf(await search());
  // `assert.fail` throws, so a caller gets a flight and never undefined.
  const named = (number: string) =>
    flights.find(({ flightDetailsParams }) => flightDetailsParams.flightNumber === number) ??
    assert.fail(number);

  const page = await (await fetch(sandbox.url)).text();
  for (const [name, about] of hardFlightsToTry) {
    // Even flights whose seats are gone at a check look free in the results.
    assert.ok(!named(name).labels.soldOut);
    assert.ok(page.includes(`<strong>${name}</strong><small>${about}</small>`), name);
  }

  // Base64 may contain "+", "/" and "=", which would be misread in a query unless they are
  // encoded.
  const check = async (path: string, { segments: [{ flightLoadKeyEconomy }] }: OfferedFlight) => {
    const keys = encodeURIComponent(Buffer.from(flightLoadKeyEconomy).toString('base64'));
    return (await ask(`GET /flights/ticketing/${path}.json?load_keys_base64=${keys}`, { token })).body;
  };
  // Each check knows only its own failure: NV901 fails the first and still gets "Y" from the
  // second, NV902 the other way round.
  for (const [number, isAvailable, PsAvailable] of [
    ['NV901', false, 'Y'],
    ['NV902', true, 'N'],
    ['NV905', true, 'Y'],
  ] as const) {
    const first = await check('check_available', named(number));
    assert.deepEqual([first.isAvailable, !!first.error], [isAvailable, !isAvailable], number);
    const second = await check('check_flight_load_availability', named(number));
    assert.deepEqual([second.info, !!second.error], [[{ PsAvailable }], PsAvailable === 'N'], number);
  }
  // The flags of a segment name the check at which its seats will be gone.
  assert.partialDeepStrictEqual(named('NV901').segments[0], { checkAvailabilitySA: true });
  assert.partialDeepStrictEqual(named('NV902').segments[0], {
    checkAvailabilitySA: false,
    checkAvailabilityPS: false,
    checkFlightLoadAvailabilitySA: true,
  });

  for (const [number, redirect, isOver] of [
    ['NV901', undefined, false],
    ['NV902', undefined, false],
    ['NV903', undefined, false],
    ['NV904', 'back', true],
  ] as const) {
    // A new search for each row, since NV904 ends the one it is chosen in.
    const id = await search();
    const { status, body } = await road.choose(id, 1, number);
    assert.deepEqual([status, !!body.error, body.redirect], [422, true, redirect], number);
    // A search that is over answers with `redirect` from then on. After the other refusals it goes
    // on.
    assert.equal('redirect' in (await road.look(id)), isOver, number);
  }
});
