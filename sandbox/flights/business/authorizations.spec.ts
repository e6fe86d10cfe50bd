/*
 * Checks the company-paid trips from both ends: through the API, where each listed authorization
 * must open its own form for its employee, and in the data, where the named airline must have
 * flights for each trip. Both tests use one sandbox and its sample authorizations.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { airportWith, type Airport } from '../../core/airports.ts';
import { testSandbox } from '../../testing/client.ts';
import { journeysBetween } from '../connections.ts';
import { flightsBetween } from '../timetable.ts';

const { sandbox, ask, logIn } = await testSandbox();

test('each authorization opens the search for its trips, for its employee alone', async () => {
  const { access_token: token } = (await logIn('onBusiness')).body;
  // The asker can be replaced, so the same query can be sent as another member.
  const open = (body: object, asker = token) =>
    ask('POST /api/v1/flights/cobus_form_config.json', { token: asker, body });

  const pending = (await ask('GET /api/v1/flights/pending_authorizations.json', { token })).body;
  const forms = [];
  for (const { employeeNumber, employeeAirline, ssoKey, route } of pending) {
    const query = { toolKey: 'cobus', employeeNumber, employeeAirline, authorization: ssoKey };
    const { config, authorizationInfo } = (await open(query)).body;
    assert.equal(config.searchOption.calendarBookingWindows.length, authorizationInfo.trips.length);
    forms.push([authorizationInfo.tripType, authorizationInfo.trips.length, route]);

    // A correct key isn't enough: first the employee number is wrong, then the query is right but
    // comes from a different member.
    assert.ok((await open({ ...query, employeeNumber: '1001' })).body.error);
    assert.ok((await open(query, (await logIn('ordinary')).body.access_token)).body.error);
  }
  // The order is that of the sample authorizations. A route names the first departure and then
  // each arrival, so two trips give three airports.
  assert.deepEqual(forms, [
    ['OW', 1, 'BOS - LIS'],
    ['RT', 2, 'LIS - JFK - LIS'],
    ['MC', 3, 'BOS - LHR - CDG - BOS'],
  ]);
  assert.ok((await open({})).body.error);

  // The start page of the sandbox must contain the key of each pending authorization in an
  // address.
  const frontPage = await (await fetch(sandbox.url)).text();
  for (const { ssoKey } of pending) assert.match(frontPage, new RegExp(`authorization=${ssoKey}`));
});

test('the airline that a company trip names flies there', () => {
  for (const { carrier, nonStop, trips } of sandbox.world.flights.authorizations.all) {
    for (const { departureAirportCode, arrivalAirportCode, departureDate } of trips) {
      const [from, to] = [departureAirportCode, arrivalAirportCode].map(
        (code) => airportWith(code) as Airport,
      );
      // An authorization for nonstop flights needs a direct one on that day; for the others a
      // journey with connections will do. The carrier is stored in lower case and the timetable is
      // asked in upper case.
      const flights = (nonStop ? flightsBetween : journeysBetween)(from, to, departureDate, [
        carrier.toUpperCase(),
      ]);
      assert.ok(flights.length, `${carrier}: ${from.code} - ${to.code}`);
    }
  }
});
