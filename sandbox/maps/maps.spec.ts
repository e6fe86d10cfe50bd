import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask } = await testSandbox();
const drawn = async (path: string) => {
  const { status, body, headers } = await ask(`GET /outside/maps/${path}`);
  assert.equal(status, 200, path);
  assert.equal(headers.get('content-type'), 'image/svg+xml');
  return body as string;
};

test('the ground shows coasts and streets, by day and by night', async () => {
  const shore = await drawn('light/13/3888/3133');
  const [land] = /(?<=<path d=")[^"]+(?=" fill="#f5f3ec")/.exec(shore) ?? assert.fail();
  assert.ok(land.length > 100, 'the river at Lisbon has two banks');
  assert.ok((shore.match(/stroke="#ffffff"/g) ?? []).length > 1, 'streets');

  const ocean = await drawn('dark/13/3600/3133');
  assert.match(ocean, /fill="#0a1b24"/);
  assert.match(ocean, /<path d="" fill="#182830"/);
  assert.match(
    await drawn('light/9/238/120'),
    /<path d="" fill="#f5f3ec"/,
    'the sea off Iceland, as far north as land across the date line',
  );
  assert.ok((await drawn('light/0/0/0')).length < 500_000, 'the world in one tile');
});

test('a picture shows its place in the middle, with the marker on it', async () => {
  const place = '38.7145,-9.137';
  const query = { center: place, zoom: '12', size: '400x155', markers: `color:red|${place}`, key: '' };
  const picture = await drawn(`api/staticmap?${new URLSearchParams(query)}`);
  const [left, top] = (/viewBox="(\S+) (\S+) 400 155"/.exec(picture) ?? assert.fail()).slice(1).map(Number);
  const [x, y] = (/translate\((\S+) (\S+)\)/.exec(picture) ?? assert.fail()).slice(1).map(Number);
  assert.ok(Math.hypot(x - left - 200, y - top - 77.5) < 1);
  assert.match(picture, /fill="red"/);

  for (const wrong of [
    { center: 'Lisbon' },
    { zoom: '99' },
    { size: '4000x155' },
    { markers: 'color:"/>|1,1' },
  ]) {
    const { status } = await ask(
      `GET /outside/maps/api/staticmap?${new URLSearchParams({ ...query, ...wrong })}`,
    );
    assert.equal(status, 400, JSON.stringify(wrong));
  }
  assert.equal((await ask('GET /outside/maps/light/3/8/0')).status, 404);
});

test('browsers get scripts without types, and nothing but scripts', async () => {
  const { body: start } = await ask('GET /outside/mapkit.js');
  assert.doesNotThrow(() => new Function(start));
  const { headers, body } = await ask('GET /outside/mapkit/map.ts');
  assert.equal(headers.get('content-type'), 'text/javascript');
  assert.match(body, /from '\.\/leaflet\.js'/);
  assert.equal((await ask('GET /outside/mapkit/..%2Fmaps.ts')).status, 404);
});
