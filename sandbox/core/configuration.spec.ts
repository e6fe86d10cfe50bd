/*
 * Logs in four sample members in turn and compares the flight tools among their features with
 * those expected.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('members with flights have them among their features', async () => {
  const flights = ['ticketing', 'listing', 'ticketing_invited'];
  for (const [name, expected] of [
    ['ordinary', ['ticketing', 'listing']],
    ['noPhone', ['ticketing', 'listing']],
    ['friend', []],
    ['friendWithFlights', ['ticketing_invited']],
  ] as const) {
    const { access_token: token } = (await logIn(name)).body;
    const names: string[] = (await ask('GET /api/v2/ffs_user_features', { token })).body;
    // Other features are filtered out first. The order counts, and `name` tells which member
    // failed.
    assert.deepEqual(
      names.filter((feature) => flights.includes(feature)),
      expected,
      name,
    );
  }
});
