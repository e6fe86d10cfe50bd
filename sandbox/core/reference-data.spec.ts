/*
 * Checks the reference lists, the airports through the running sandbox and the countries directly.
 * The app splits on the same pattern, so form matters as much as content.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';
import { countries } from './countries.ts';

const { ask, logIn } = await testSandbox();

test('airports have five pieces each, and codes of their own', async () => {
  const airports: string[] = (await ask('GET /airports')).body;
  const pieces = airports.map((airport) => airport.split(' - '));
  assert.ok(airports.length > 5000);
  // A set drops duplicates, so equal sizes mean that no code occurs twice.
  assert.equal(new Set(pieces.map(([code]) => code)).size, airports.length);
  // A " - " inside a name would shift the pieces and leave more than two for the coordinates.
  const odd = pieces.filter(
    ([code, name, city, ...place]) =>
      !/^[A-Z]{3}$/.test(code ?? '') ||
      !name ||
      !city ||
      place.length !== 2 ||
      place.some((part) => isNaN(Number(part))),
  );
  assert.deepEqual(odd, []);
  const token = (await logIn('ordinary')).body.access_token;
  const near = await ask('GET /airports/location?latitude=42.36&longitude=-71.06', { token });
  assert.match(near.body[0], /^BOS - /);
});

// By name alone Kazakhstan would come before Russia for 7; the list of owners prevents that.
test('the first country of a dialling code is the one that people mean', () => {
  const first = (phone: number) => countries.find((country) => country.phone === phone)?.code;
  assert.deepEqual([1, 7, 44, 39].map(first), ['US', 'RU', 'GB', 'IT']);
});
