import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { airports } from '../core/airports.ts';
import { testSandbox } from '../testing/client.ts';
import { towns } from './towns.ts';

const { ask, logIn } = await testSandbox();
const geocoder = '/outside/arcgis/rest/services/World/GeocodeServer';

interface Row {
  description: string;
  resultType: string;
  placeId?: string;
  magicKey?: string;
}

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

const query = (values: Record<string, string>) => `?${new URLSearchParams(values)}`;
const get = (path: string, values: Record<string, string>) => ask(`GET ${path}${query(values)}`, { token });

async function type(text: string, type = ''): Promise<Row[]> {
  return (await get('/api/v1/autocomplete', { text, token: '', type })).body[0].result;
}

test('places are found by city, name, code and address, without case and accents', async () => {
  const rows = await type('LISBON');
  assert.deepEqual(
    rows.map(({ description, resultType }) => `${resultType}: ${description}`),
    [
      'city: Lisbon, Portugal',
      'airport: Lisbon Airport (LIS), Lisbon, Portugal',
      'hotel: Hotel Ribeira Nova, Lisbon, Portugal',
      'poi: Lisbon Castle, Rua do Miradouro, Lisbon',
      'trainstation: Lisbon East Station, Lisbon, Portugal',
      'city: Lisbon, OH, United States',
    ],
  );
  const first = {
    cancun: 'Cancún, Mexico',
    'new york': 'New York, NY, United States',
    vadso: 'Vadsø, Norway',
    "xi'an": "Xi'an, China",
    'hotel ribeira': 'Hotel Ribeira Nova, Lisbon, Portugal',
    fco: 'Leonardo da Vinci–Fiumicino Airport (FCO), Rome, Italy',
    '12 harbor street': '12 Harbor Street, Miami, FL, United States',
    'Rua do Miradouro 221b': 'Rua do Miradouro 221b, Lisbon, Portugal',
  };
  for (const [text, description] of Object.entries(first)) {
    assert.equal((await type(text))[0]?.description, description, text);
  }
  for (const text of ['isbon', '12 nowhere street', '???']) assert.deepEqual(await type(text), [], text);
  const streets = await type('harbor street boston', 'address');
  assert.deepEqual(
    streets.map(({ description }) => description),
    ['Harbor Street, Boston, MA, United States'],
  );
});

test('every road to a place ends at the same one', async () => {
  const rows = [...(await type('lisbon')), ...(await type('12 rua')), ...(await type('12 harbor'))];
  assert.ok(rows.some(({ placeId }) => placeId) && rows.some(({ magicKey }) => magicKey));
  for (const { description, resultType, placeId, magicKey } of rows) {
    const path = placeId ? '/api/v1/place/details' : '/api/v1/place/details/arcgis';
    const id = placeId ?? magicKey ?? '';
    const [place] = (await get(path, { placeId: id, token: '' })).body;
    assert.deepEqual([place.formattedAddress, place.resultType], [description, resultType]);

    const { suggestions } = (
      await ask(`GET ${geocoder}/suggest${query({ f: 'json', text: description, category: '' })}`)
    ).body;
    const { magicKey: key } = suggestions.find(({ text }: { text: string }) => text === description);
    const line = { f: 'json', singleLine: description, outFields: 'StAddr,City,Country' };
    for (const search of [line, { ...line, magicKey: key }]) {
      const [{ location, attributes }] = (await ask(`GET ${geocoder}/findAddressCandidates${query(search)}`))
        .body.candidates;
      assert.deepEqual(location, { x: place.lng, y: place.lat }, description);
      assert.deepEqual([attributes.StAddr, attributes.City], [place.address.street, place.address.city]);
      assert.match(attributes.Country, /^(PRT|USA)$/);
    }
  }
  const [{ description: singleLine }] = await type('harbor street', 'address');
  const found = await ask(`GET ${geocoder}/findAddressCandidates${query({ f: 'json', singleLine })}`);
  assert.equal(found.body.candidates[0].address, singleLine);

  const [{ magicKey = '' }] = await type('lisbon castle');
  assert.deepEqual((await get('/api/v1/place/details', { placeId: magicKey, token: '' })).body, []);
});

test('one token holds the typing of a search together, until the place is chosen', async () => {
  const search = async (token: string) => get('/api/v1/autocomplete', { text: 'lisbon', token, type: '' });
  const [{ token: first, result }] = (await search('')).body;
  assert.equal((await search(first)).body[0].token, first);
  assert.equal((await search('made-up')).status, 400);

  const choose = () => get('/api/v1/place/details', { placeId: result[0].placeId, token: first });
  assert.equal((await choose()).body[0].name, 'Lisbon');
  assert.deepEqual([(await choose()).status, (await search(first)).status], [400, 400]);
  assert.notEqual((await search('')).body[0].token, first);
});

test('the app has to say which member searches', async () => {
  const headers = { origin: 'http://localhost:4200', 'x-api-call-v2': 'true', 'x-app-name': 'ORVO Travel' };
  const path = 'GET /api/v1/autocomplete?text=lisbon&token=&type=';
  assert.equal((await ask(path, { token, headers })).status, 400);
  assert.equal((await ask(path, { token, headers: { ...headers, memberId: '5001' } })).status, 200);
});

test('a car waits at every airport', async () => {
  const stations = async (query: string) => (await get('/api/v1/car_locations.json', { query })).body.data;
  for (const { code } of airports.filter((_, index) => index % 400 === 0)) {
    assert.equal((await stations(code))[0].id, code);
  }
  assert.deepEqual(await stations('Lisbon'), [{ id: 'LIS', name: 'Lisbon Airport (LIS)', country: 'PT' }]);
});

test('countries have the states that addresses name, or none', async () => {
  const states = (country_code: string) => get('/api/v1/states.json', { country_code });
  for (const { name, countryCode, state } of towns) {
    const codes = (await states(countryCode)).body.map(({ code }: { code: string }) => code);
    assert.ok(codes.includes(state), name);
  }
  assert.deepEqual([(await states('HK')).status, (await states('PR')).status], [404, 404]);
});

test('demand covers a year, with dear weekends', async () => {
  const demand = async (lat: string) =>
    (await get('/api/pricing-insights/demand-calendar', { lat, lng: '' })).body;
  const days: { check_in: string; demand: string }[] = await demand('38.7');
  assert.deepEqual(days, await demand('38.7'));
  assert.notDeepEqual(days, await demand('40.7'));
  assert.equal(new Set(days.map(({ check_in }) => check_in)).size, 366);
  const weekends = days.filter(({ check_in }) => [0, 6].includes(new Date(check_in).getUTCDay()));
  assert.deepEqual([...new Set(weekends.map(({ demand }) => demand))], ['High']);
  assert.equal(new Set(days.map(({ demand }) => demand)).size, 3);
});
