/*
 * Checks over HTTP routes that the destination lists fit the hotel search, and that pictures are
 * found by coordinates. The tests share one sandbox and each logs in for a token of its own.
 * Coordinates from one answer go straight into the next request, so a list that names a place
 * without hotels fails here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('lists of destinations lead to hotels', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  const hotelsAt = async ({ latitude, longitude }: Record<string, number>, filter = '') => {
    const stay = 'checkin=2099-06-11&checkout=2099-06-14&guests[]=2&destination=&page=1&per_page=500';
    const query = `latitude=${latitude}&longitude=${longitude}&${stay}${filter}`;
    return (await ask(`GET /api/v3/hotels.json?${query}`, { token })).body.hotels.length;
  };

  const { destinations } = (await ask('GET /api/v1/hotels/top_destinations.json', { token })).body;
  assert.ok(destinations.length > 3);
  for (const destination of destinations) assert.ok(await hotelsAt(destination));

  const groups = (await ask('GET /api/v1/hotels/all_inclusives.json', { token })).body;
  // Three resorts have to fall into two regions.
  assert.equal(groups.length, 2);
  for (const { properties } of groups[0].destinations) {
    // The first property of each place must turn up under this filter, so a resort with an empty
    // list fails as well.
    assert.ok(await hotelsAt(properties[0], '&accommodation_types[]=1'));
  }
});

test('places have pictures, those far from anywhere have none', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  const [lisbon, madrid, ocean] = [
    { latitude: 38.7, longitude: -9.1 },
    { latitude: 40.5, longitude: -3.6 },
    { latitude: -40, longitude: -120 },
  ];
  // The ocean comes first, so the test notices if its null were dropped or moved.
  const body = [ocean, lisbon, madrid];
  const all = await ask('POST /api/v1/hotels/destinations/all.json', { token, body });
  const [none, { image, ...request }, city] = all.body;
  // The image address has no scheme, and a URL needs one to be parsed. Only its path is asked for.
  assert.equal((await ask(`GET ${new URL(`http:${city.image}`).pathname}`)).status, 200);
  assert.equal(none, null);
  assert.deepEqual(request, { request_latitude: 38.7, request_longitude: -9.1 });
  const one = await ask('GET /api/v1/hotels/destinations.json?latitude=38.7&longitude=-9.1', { token });
  assert.equal(one.body[0].image, image);
});
