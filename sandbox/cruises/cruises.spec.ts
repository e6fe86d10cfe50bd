/*
 * Tests the cruise deals, the search options and the partner's pages over HTTP, against one
 * sandbox that all tests share. Small helpers build the CMS queries as the app would, and the
 * expected numbers follow from the sample fleet, so a change to its ships, lengths or filters can
 * change them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';
import type { CruiseDeal } from './deal.ts';

const { ask, logIn } = await testSandbox();

/**
 * Deals marked for both kinds must show in either list, so each list asks for two types.
 */
const voyages = 'voyages,cruises_voyages';
const cruises = 'cruises,cruises_voyages';

/**
 * The defaults come first, so a test can replace the token with a wrong one.
 */
const read = (path: string, query: Record<string, string> = {}) =>
  ask(
    `GET /outside/cms-us/v2/cdn/${path}?${new URLSearchParams({ token: 'sandbox', version: 'draft', ...query })}`,
  );

/**
 * Each filter becomes a parameter of its own: region turns into "filter_query[region][in]".
 */
function readDeals(types: string, filters: Record<string, string> = {}, page = 1) {
  const wanted = Object.entries({ deal_type: types, ...filters });
  return read('stories', {
    starts_with: 'cruises/deals',
    per_page: '12',
    page: `${page}`,
    ...Object.fromEntries(wanted.map(([key, value]) => [`filter_query[${key}][in]`, value])),
  });
}

test('pages hold each deal of the member once, and chips narrow them', async () => {
  const pages = await Promise.all([1, 2, 3, 4].map((page) => readDeals(voyages, {}, page)));
  const stories = pages.map(({ body }) => body.stories as { content: CruiseDeal }[]);
  // 25 deals make two full pages, one with a single deal, and an empty one after the end.
  assert.deepEqual(
    stories.map(({ length }) => length),
    [12, 12, 1, 0],
  );
  // Repeated deals on different pages would make the set smaller than 25.
  assert.equal(new Set(stories.flat().map(({ content }) => content._uid)).size, 25);
  const { headers } = pages[0]!;
  assert.match(headers.get('access-control-expose-headers')!, /total, per-page/);

  const { datasource_entries: chips } = (
    await read('datasource_entries', { datasource: 'cruise-filter-tags' })
  ).body as { datasource_entries: { name: string; value: string }[] };
  // Counts by the total header, since the list itself stops at the 12 of a page.
  const left = async (types: string) =>
    Object.fromEntries(
      await Promise.all(
        chips.map(async ({ name, value }) => [
          name,
          Number((await readDeals(types, { cruise_filters: value })).headers.get('total')),
        ]),
      ),
    );
  assert.partialDeepStrictEqual(await left(voyages), { Family: 12, 'Adults Only': 0 });
  assert.partialDeepStrictEqual(await left(cruises), { Rivers: 0, 'Adults Only': 3 });

  // Either region will do, but the length must fit as well, which leaves one ship.
  const both = await readDeals(voyages, { region: 'Caribbean,Mediterranean', duration: '15-99' });
  assert.deepEqual(
    both.body.stories.map(({ content }: { content: CruiseDeal }) => content.ship),
    ['Calder Equinox'],
  );
});

test('the CMS refuses what it cannot answer', async () => {
  assert.equal((await read('stories/cruises/config/header')).status, 200);
  assert.equal((await read('stories/cruises/config')).status, 404);
  assert.equal((await read('datasource_entries', { datasource: 'nothing' })).status, 404);
  assert.equal((await read('stories', { token: 'wrong' })).status, 401);
  // An operator other than "in" is an error, not an empty result.
  assert.equal((await read('stories', { 'filter_query[region][like]': 'a' })).status, 400);
});

test('what is chosen makes other options unavailable', async () => {
  type Row = [value: string | number, state: number, name: string];
  const options = async (query: Record<string, string> = {}): Promise<Record<string, Row[]>> =>
    (await ask(`GET /outside/cruises/csa/GetSCriteria?${new URLSearchParams({ skin: '636', ...query })}`))
      .body;
  const names = (rows: Row[] = [], state: number) =>
    rows.flatMap((row) => (row[1] === state ? [row[2]] : []));

  // With nothing chosen, every region, month and cruise line still has sailings.
  const { zones = [], months = [], vendors = [] } = await options();
  assert.deepEqual(names([...zones, ...months, ...vendors], 1), []);
  // Names arrive with the ampersand escaped, so the test has to look for it in that form.
  const [yachts] = vendors.find(([, , name]) => name === 'Hale &amp; Wren Yachts')!;
  const january = months.find(([, , name]) => name.startsWith('January'))!;

  // These yachts do not sail in January. The month is narrowed first and stays chosen, the cruise
  // line then counts as unavailable although it was asked for, and no sailing is left to give a
  // length.
  const narrowed = await options({ mon: `${january[0]}`, vid: `${yachts}` });
  assert.deepEqual(names(narrowed['months'], 2), [january[2]]);
  assert.ok(names(narrowed['vendors'], 1).includes('Hale &amp; Wren Yachts'));
  assert.deepEqual(narrowed['days'], []);
});

// The discount flag and the pin come with the login record, not from the cruise routes.
test('members have their own skin and pin', async () => {
  const record = async (name: Parameters<typeof logIn>[0]) => (await logIn(name)).body;
  assert.equal((await record('newAtTallis')).member.cruise_discount_airline, true);
  assert.equal((await record('ordinary')).member.cruise_discount_airline, false);
  assert.equal((await record('paysInEuros')).pin, 'ELSA-4711');
});

test('the sites of the partner tell what they were opened with', async () => {
  // Reads the label and value pairs back out of the page, in the order shown.
  const told = async (path: string) =>
    [
      ...(await ask(`GET /outside/${path}`)).body.matchAll(/<strong>(.*?)<\/strong><small>(.*?)<\/small>/g),
    ].map(([, name, value]) => `${name}: ${value}`);
  // Covers both ways to choose nothing: mon is -1 and pid is absent, and each reads "All".
  const query = 'skin=583&pin=TL-1-2&did=1&mon=-1&vid=5&len=15-99';
  const found = [
    'Skin: 583',
    'Pin: TL-1-2',
    'Region: Mediterranean',
    'Sail Date: All',
    'Cruise Line: Hale &amp; Wren Yachts',
    'Port: All',
    'Duration: 15 or More Nights',
  ];
  // The two sites differ in one letter of the page name, Results and Result, and must answer
  // alike.
  assert.deepEqual(await told(`cruises/cs/forms/CruiseResultsPage.aspx?${query}`), found);
  assert.deepEqual(await told(`voyages/cs/forms/CruiseResultPage.aspx?${query}`), found);
  assert.deepEqual(await told('cruise-payment?agency=orvo&skin=636'), ['agency: orvo', 'skin: 636']);
});
