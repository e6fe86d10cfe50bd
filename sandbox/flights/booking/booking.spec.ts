import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../../testing/client.ts';
import { roadOf } from '../../testing/flight-search.ts';

const { sandbox, ask, logIn } = await testSandbox();

/** The ordinary member with flights at hand, and one way to book them. */
async function checkout(tool = 'ticketing') {
  const token = (await logIn('ordinary')).body.access_token;
  const road = roadOf(ask, token, tool);
  const search = (await road.search({ 'LIS JFK': 20 })).body.search_id;
  await road.choose(search, 1, 'NV1284');
  const path = `/flights/${tool}/searches/${search}/book.json`;
  const book = (body: object) => ask(`POST ${path}`, { token, body });
  return { page: () => ask(`GET ${path}`, { token }), book };
}

test('the address for the copy chooses what becomes of each try', async () => {
  const { book } = await checkout();
  const copyTo = (name: string) => book({ copy_confirmation_email: `${name}@outcome.example` });
  assert.deepEqual((await copyTo('CCExp.AmtExceeded')).body, { error: 'CCExp' });
  assert.deepEqual((await copyTo('CCExp.AmtExceeded')).body, { error: 'AmtExceeded' });
  assert.match((await copyTo('CCExp.AmtExceeded')).body.redirect, /bookings/);
});

test('a booking is not told of, or the search runs out', async () => {
  for (const [name, answer, booked] of [
    ['gateway', /504 Gateway Time/, 1],
    ['empty', /^{}$/, 1],
    ['expired', /searches\/new/, 0],
  ] as const) {
    sandbox.reset();
    const { length } = sandbox.world.flights.reservations.all;
    const { book } = await checkout();
    const { body } = await book({ copy_confirmation_email: `${name}@outcome.example` });
    assert.match(typeof body === 'string' ? body : JSON.stringify(body), answer);
    assert.equal(sandbox.world.flights.reservations.all.length, length + booked);
  }
  const { book } = await checkout();
  await assert.rejects(book({ copy_confirmation_email: 'lost@outcome.example' }));
  assert.deepEqual((await book({})).body, { error: 'DuplicateBooking' });
});
