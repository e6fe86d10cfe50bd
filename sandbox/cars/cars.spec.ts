/*
 * Checks the search for cars and the pages of single cars against the sandbox's own fleet. Nearly
 * every request starts from one search, four days in Lisbon priced in euros, and a test overrides
 * only what it is about. Lists are requested first and cars opened by the ids found there, with
 * the same search, because an offer is refused under another one. Some tests rely on certain cars
 * being in the fleet at Lisbon and Denver.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { fromDollars } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';
import { offerWith } from './offer.ts';

const { ask, logIn } = await testSandbox();

interface Listed {
  id: string;
  size: string;
  make_model: string;
  image?: string;
  passengers: number;
  vendor: { name: string };
  rate_total: number | string;
  retail_rate: number | string;
  cc_required: boolean;
}

type Query = Record<string, string | string[]>;

/**
 * Pick-up and return are at the same hour, so this is exactly four days. Half an hour more or
 * another age already changes the price.
 */
const search = {
  age: '25',
  country: 'PT',
  pick_up_datetime: `${day(30)}T10:00:00`,
  drop_off_datetime: `${day(34)}T10:00:00`,
  pick_up_location: 'Lisbon Airport (LIS)',
  pick_up_location_id: 'LIS',
  sort: 'price',
  currency_code: 'EUR',
  page_number: '1',
  page_size: '9',
};

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

function get(path: string, query: Query) {
  // A list becomes one pair per value, so 'size[]' with two sizes is sent twice under the same
  // name. `[value].flat()` lets a single text pass as a list of one.
  const pairs = Object.entries(query).flatMap(([name, value]) => [value].flat().map((one) => [name, one]));
  return ask(`GET /api/v1/cars${path}.json?${new URLSearchParams(pairs)}`, { token });
}
const find = async (query: Query = {}) => (await get('', { ...search, ...query })).body;
const carsAt = async (place: string): Promise<Listed[]> =>
  (await find({ pick_up_location_id: place, page_size: '99' })).data;
const open = (id: string, query: Query = {}) => get(`/${id}`, { ...search, ...query });

const idsOf = (cars: Listed[]) => cars.map(({ id }) => id);

// The same 31 cars in Lisbon make 9 + 9 + 9 + 4 or 15 + 15 + 1. Miami's 18 fill two pages exactly,
// which would show up a needless third page, and 'MLE' has no cars and so no pages.
for (const [place, pageSize, pages] of [
  ['LIS', 9, [9, 9, 9, 4]],
  ['LIS', 15, [15, 15, 1]],
  ['MIA', 9, [9, 9]],
  ['MLE', 9, []],
] as const) {
  test(`pages of ${pageSize} hold each car at ${place} once, the cheapest first`, async () => {
    const found: Listed[][] = [];
    // Goes one page past the end, which has to be empty and not an error. With no pages at all,
    // page 1 is still requested.
    for (let page = 1; page <= pages.length + 1; page++) {
      const query = { pick_up_location_id: place, page_number: `${page}`, page_size: `${pageSize}` };
      const { data, meta } = await find(query);
      assert.equal(meta.total_pages, pages.length);
      found.push(data);
    }
    assert.deepEqual(
      found.map(({ length }) => length),
      [...pages, 0],
    );
    const all = found.flat();
    // A car that came on two pages would make the set smaller than the list.
    assert.equal(new Set(idsOf(all)).size, all.length);
    const prices = all.map(({ rate_total }) => Number(rate_total));
    // `toSorted` leaves `prices` as it is, so the comparison proves the order in which the cars
    // came. Equal prices may stand side by side.
    assert.deepEqual(
      prices,
      prices.toSorted((a, b) => a - b),
    );
  });
}

test('filters leave the cars that have an option of each group, and the options stay', async () => {
  const all = await carsAt('LIS');
  const { meta } = await find();
  const filtered = await find({ 'size[]': ['Economy', 'Luxury'], 'passengers[]': '4', page_size: '2' });
  const wanted = all.filter(({ size }) => ['Economy', 'Luxury'].includes(size));
  // With more than two matches, the page of two shows that filtering comes before paging.
  assert.ok(wanted.length > 2);
  assert.deepEqual(idsOf(filtered.data), idsOf(wanted.slice(0, 2)));
  // Only the number of pages follows the filters: five matches at two a page would give 3. The
  // rest of `meta`, with the options to choose from, equals that of the unfiltered search.
  assert.deepEqual(filtered.meta, { ...meta, total_pages: Math.ceil(wanted.length / 2) });

  const equipped = await find({ 'equipment[]': ['Navigation', 'Child seat'], 'transmissions[]': 'Manual' });
  // Comparing sets also fails when nothing is found, which a check of each car would let pass.
  assert.deepEqual(new Set(equipped.data.map(({ size }: Listed) => size)), new Set(['9 seat minivan']));
  // An unknown vendor gives an empty list, not a refusal.
  assert.deepEqual((await find({ 'vendors[]': 'NOBODY' })).data, []);
});

test('Lisbon has cars of every kind', async () => {
  const cars = await carsAt('LIS');
  const kinds: Record<string, (car: Listed) => boolean> = {
    'needs a card': ({ cc_required }) => cc_required,
    'needs none': ({ cc_required }) => !cc_required,
    'amounts as texts': ({ rate_total }) => typeof rate_total === 'string',
    'amounts as numbers': ({ rate_total }) => typeof rate_total === 'number',
    'dearer for others': ({ rate_total, retail_rate }) => Number(retail_rate) > Number(rate_total),
    'one price for all': ({ rate_total, retail_rate }) => retail_rate === rate_total,
    'an exclusive rate': ({ vendor }) => vendor.name === 'HERTZ',
    'a class without a place in the filters': ({ size }) => size === 'Cargo van',
    'a very long name': ({ make_model }) => make_model.length > 50,
  };
  // Collects the names of the missing kinds, so a failure says which car the fleet lacks.
  const missing = Object.keys(kinds).filter((kind) => !cars.some(kinds[kind]));
  assert.deepEqual(missing, []);

  // The list doesn't carry these fields, so each car has to be opened.
  const opened = await Promise.all(cars.map(async ({ id }) => (await open(id)).body));
  for (const field of ['unlimited_distance', 'has_air_conditioning'] as const) {
    // Two different values mean that the fleet has cars with and without it.
    assert.equal(new Set(opened.map((car) => car[field])).size, 2, field);
  }
  assert.equal(new Set(opened.map(({ pick_up_location }) => !!pick_up_location.counter)).size, 2);
});

test('a car opens at the price of its search, which follows from places, days and age', async () => {
  // Opens the first car with the very query that found it, and checks that total and currency
  // agree on both answers.
  const cheapest = async (query: Query = {}) => {
    const [car] = (await find(query)).data;
    const { body } = await open(car.id, query);
    assert.equal(body.rate_total, car.rate_total);
    assert.equal(body.currency_code, query['currency_code'] ?? 'EUR');
    return body;
  };
  const usual = await cheapest();
  assert.equal(usual.rate_total, fromDollars(usual.rate_total_usd, 'EUR'));
  const toPorto = { drop_off_location: 'Porto Airport (OPO)', drop_off_location_id: 'OPO' };
  // A return in another city, a younger driver and half an hour beyond the four days each have to
  // raise the price. The comparison is in dollars, so no rounding of another currency gets in
  // between.
  const dearer: Query[] = [toPorto, { age: '21' }, { drop_off_datetime: `${day(34)}T10:30:00` }];
  for (const query of dearer) {
    assert.ok((await cheapest(query)).rate_total_usd > usual.rate_total_usd, JSON.stringify(query));
  }
  const inDollars = await cheapest({ currency_code: 'USD' });
  assert.equal(inDollars.rate_total, usual.rate_total_usd);
  assert.equal((await cheapest(toPorto)).drop_off_location.address, 'ARRIVALS ROAD 1, PORTO');
});

test('an offer holds for its own search', async () => {
  const [{ id }] = (await find()).data;
  // Each query changes one field of the search that the id came from. A return just one hour
  // earlier already counts as another search. Places and times that can't work get codes of their
  // own, such as 'ImpossibleTimes' for a return at the moment of pick-up.
  const refusals: [query: Query, code: string][] = [
    [{ pick_up_datetime: `${day(31)}T10:00:00` }, 'OtherSearch'],
    [{ drop_off_datetime: `${day(34)}T09:00:00` }, 'OtherSearch'],
    [{ drop_off_location_id: 'OPO' }, 'OtherSearch'],
    [{ age: '21' }, 'OtherSearch'],
    [{ pick_up_location_id: 'MLE' }, 'UnknownCar'],
    [{ pick_up_location_id: 'nowhere' }, 'UnknownPlace'],
    [{ drop_off_datetime: search.pick_up_datetime }, 'ImpossibleTimes'],
    [{ pick_up_datetime: 'soon' }, 'InvalidParameters'],
  ];
  for (const [query, code] of refusals) {
    assert.equal((await open(id, query)).body.error_code, code, JSON.stringify(query));
  }
  assert.equal((await open('nonsense')).status, 404);
  // An empty place of return means the place of pick-up, so this is still the same search.
  assert.equal((await open(id, { drop_off_location_id: '' })).status, 200);
});

test('the hard cars of Denver', async () => {
  const inDenver = { ...search, pick_up_location_id: 'DEN' };
  const cars = await carsAt('DEN');
  // The names are fixed in the fleet. If one is gone, the `!` hides it from the compiler and the
  // test fails at the first use of the result.
  const called = (name: string) => cars.find(({ make_model }) => make_model === name)!;
  const opened = async (name: string) => (await get(`/${called(name).id}`, inDenver)).body;
  const conditions = async (name: string) =>
    (await get(`/${called(name).id}/terms_and_conditions`, inDenver)).body;

  // This car is listed but already refused when opened. The next one opens normally and is gone
  // only when it is booked.
  assert.equal((await opened('Sorrel Mirage')).error_code, 'CarGone');
  const { id } = await opened('Calder Comet');
  // Calls `offerWith` directly with 'booked', so no driver, card or booking route is involved.
  assert.throws(() => offerWith(id, inDenver, 'booked'), /CarGone/);
  assert.equal(called('Ormond Incognito').image, undefined);
  // Conditions come in three shapes: one text with markup, a list of titled parts, or a refusal
  // where there are none.
  assert.match(await conditions('Tamar Scroll'), /^<h2>Driver/);
  assert.equal((await conditions('Avonlea Chapter'))[0].title, 'Driver');
  assert.equal((await conditions('Ormond Sphinx')).error_code, 'NoConditions');
});
