/*
 * Sends requests to a running sandbox and checks how hotels are searched, filtered, sorted, paged,
 * priced and streamed, along with the recent searches and the business toggle of a member. queryOf
 * turns a few differing parameters into a whole query, and search sends it with the current token.
 * Many expectations come from a second, unfiltered search rather than from fixed lists. The
 * sandbox is shared by the tests, while the token is renewed before each.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { bookableCurrencies } from '../core/currencies.ts';
import { places, placesOf } from '../core/places.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();
const [lisbon] = placesOf('Lisbon');

let token: string;
// The last test puts another member's token here, so each test begins with a fresh one for the
// ordinary member.
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

/** Monday to Friday in Lisbon, unless told otherwise. */
const queryOf = (own: Record<string, string | string[]> = {}) => {
  const query = new URLSearchParams();
  // The nights of Monday to Thursday keep weekend prices and hotels that are full at weekends out
  // of the way. With 500 to a page, the 60 hotels of Lisbon fit on one.
  const usual = {
    checkin: '2099-06-08',
    checkout: '2099-06-12',
    destination: lisbon.name,
    latitude: String(lisbon.latitude),
    longitude: String(lisbon.longitude),
    'guests[]': '2',
    currency: 'USD',
    per_page: '500',
    page: '1',
  };
  for (const [key, values] of Object.entries({ ...usual, ...own })) {
    // A single text and a list are treated alike, and append keeps repeated keys: two rooms become
    // two `guests[]` entries, where set would leave only the last.
    for (const value of [values].flat()) query.append(key, value);
  }
  return query;
};
const search = async (own?: Record<string, string | string[]>) =>
  (await ask(`GET /api/v3/hotels.json?${queryOf(own)}`, { token })).body;

// Any field of a hotel may be looked at.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Hotel = any;
const names = (hotels: Hotel[]): string[] => hotels.map(({ name }) => name);

test('each sample place has hotels of every kind, and the rest of the world has none', async () => {
  // Each function gives something truthy if a hotel is of that kind. In an id such as 011H42,
  // `id[2]` is the last digit of the rate kind, here 1, which counts as taking credits.
  const kinds: Record<string, (hotel: Hotel) => unknown> = {
    'takes credits': ({ id }) => '125'.includes(id[2]),
    'takes no credits': ({ id }) => '37'.includes(id[2]),
    'pay later': ({ payment_option }) => payment_option === 'HotelCollect',
    'all-inclusive': ({ accommodation_type }) => accommodation_type.id === 1,
    new: ({ feature }) => feature.newly_built && feature.hotelAttributes.builtYear,
    'best seller': ({ feature }) => feature.best_seller_rank,
    promotion: ({ promotions }) => promotions.length,
    'no competitor': ({ comparison_prices }) => !comparison_prices.length,
    'four competitors': ({ comparison_prices }) => comparison_prices.length === 4,
    'no reviews': ({ review_rating }) => !review_rating,
    'no number of its own': ({ orvo }) => !orvo,
    'fees at the hotel': ({ total, total_cost }) => total_cost > total,
    'very long name': ({ name }) => name.length > 60,
    'no picture': ({ images }) => !images.length,
  };
  for (const { name: destination, latitude, longitude } of places) {
    const at = { destination, latitude: String(latitude), longitude: String(longitude), per_page: '1000' };
    const { hotels, meta } = await search(at);
    assert.equal(hotels.length, destination.startsWith('New York') ? 1000 : 60, destination);
    assert.equal(new Set(names(hotels)).size, hotels.length, destination);
    const missing = Object.keys(kinds).filter((kind) => !hotels.some(kinds[kind]));
    assert.deepEqual(missing, [], destination);
    assert.ok(meta.summary.all_results.traits.attributes.adults_only, destination);
    // Leaving on Sunday adds the nights of Friday and Saturday, which drops hotels that are full
    // at weekends.
    assert.ok((await search({ ...at, checkout: '2099-06-14' })).hotels.length < hotels.length, 'weekends');
  }
  // The destination is still called Lisbon here, so it is the coordinates that decide what is
  // found.
  assert.deepEqual((await search({ latitude: '48.86', longitude: '2.35' })).hotels, []);
  // No night at all, a checkout before the checkin, and a stay far beyond the longest of 30
  // nights: isBookable is false for all three.
  for (const checkout of ['2099-06-08', '2099-06-01', '9999-01-01']) {
    assert.deepEqual((await search({ checkout })).hotels, [], checkout);
  }
});

test('amounts add up to the cent in every currency', async () => {
  const rooms = ['2', '3,5'];
  for (const currency of bookableCurrencies) {
    // Seven nights in two rooms multiply a night by 14, so half a cent hidden in a rate would put
    // the total 7 cents off.
    const { hotels, meta } = await search({ currency, 'guests[]': rooms, checkout: '2099-06-15' });
    assert.equal(meta.summary.applied_currency_exchange_rate.to, currency);
    for (const { name, display_rate, nights, number_of_rooms, total } of hotels as Hotel[]) {
      assert.equal(total.toFixed(2), (display_rate * nights * number_of_rooms).toFixed(2), name);
    }
  }
  const amounts = async (name: string, own: Record<string, string>) => {
    const found = (await search(own)).hotels.find((hotel: Hotel) => hotel.name === name);
    return [found.display_rate, found.total, found.total_cost];
  };
  assert.deepEqual(await amounts('Hotel Ribeira Nova', {}), [118, 472, 472]);
  assert.deepEqual(
    await amounts('Hotel Ribeira Nova', { checkin: '2099-06-12', checkout: '2099-06-16' }),
    [118, 472, 472],
  );
  assert.deepEqual(await amounts('Hotel Ribeira Nova', { currency: 'EUR' }), [106.2, 424.8, 424.8]);
  // Two nights at 150 make 300, and the fee of 15 a night adds 30.
  assert.deepEqual(await amounts('Palácio da Estrela Velha', { checkout: '2099-06-10' }), [150, 300, 330]);
});

test('filters leave exactly the hotels that fit, and the summary counts them', async () => {
  const { hotels, meta } = await search();
  const { neighborhoods } = meta.summary;
  // Each query stands beside the same rule written as a function over the unfiltered hotels. A
  // keyword that fits no name is expected to be dropped, so all hotels come back.
  const cases: [query: Record<string, string | string[]>, fits: (hotel: Hotel) => boolean][] = [
    [{ 'star_ratings[]': ['4', '5'] }, ({ star_rating }) => star_rating >= 4],
    [{ 'review_ratings[]': ['9', '10'] }, ({ review_rating }) => review_rating >= 9],
    [
      { price_low: '100', price_high: '150' },
      ({ display_rate }) => display_rate >= 100 && display_rate <= 150,
    ],
    [{ 'accommodation_types[]': '1' }, ({ accommodation_type }) => accommodation_type.id === 1],
    [
      { 'specials[]': ['super-saver', 'employee-discount'] },
      ({ promotions }) =>
        promotions.some(({ key }: Hotel) => ['super-saver', 'employee-discount'].includes(key)),
    ],
    [
      { 'neighborhoods[]': [neighborhoods[0], neighborhoods.at(-1)].map(({ key }) => String(key)) },
      ({ location }) => /^(Baixa|Lisbon Airport),/.test(location.description),
    ],
    [{ keyword: 'ribeira' }, ({ name }) => name === 'Hotel Ribeira Nova'],
    [{ keyword: 'No Such Hotel' }, () => true],
  ];
  for (const [query, fits] of cases) {
    const answer = await search(query);
    const about = JSON.stringify(query);
    assert.deepEqual(names(answer.hotels), names(hotels.filter(fits)), about);
    const { all_results, current_results } = answer.meta.summary;
    const rates = answer.hotels.map(({ display_rate }: Hotel) => display_rate);
    // Each case must find at least one hotel, since Math.max of nothing is -Infinity.
    assert.equal(current_results.price_range.price_high, Math.max(...rates), about);
    assert.deepEqual(all_results, meta.summary.all_results, about);
    assert.equal(answer.meta.request_info.keyword_applied, query.keyword === 'ribeira', about);
  }
  const adultsOnly = (await search({ adults_only: 'true' })).hotels.length;
  assert.equal(adultsOnly, meta.summary.all_results.traits.attributes.adults_only);
  const wifi = (await search({ 'amenities[]': ['8388608', '128'] })).hotels.length;
  assert.ok(wifi > 0 && wifi < hotels.length);
});

test('sorts and pages', async () => {
  // Each value is chosen so that the expected order is ascending: descending ones are negated, and
  // for savings a lower share of the retail rate, say 0.7 before 0.9, means more saved.
  const cases: [sort_criteria: string, sort_order: string, value: (hotel: Hotel) => number][] = [
    ['Overall', 'desc', ({ feature }) => -feature.ranking_score],
    ['Price', 'asc', ({ display_rate }) => display_rate],
    ['Price', 'desc', ({ display_rate }) => -display_rate],
    ['REVIEW_RATINGS', 'desc', ({ review_rating }) => -(review_rating ?? 0)],
    ['Savings', 'desc', ({ display_rate, retail_rate }) => display_rate / retail_rate],
    ['airport', 'asc', ({ distance_to_airport }) => distance_to_airport],
  ];
  for (const [sort_criteria, sort_order, value] of cases) {
    const { hotels } = await search({ sort_criteria, sort_order, sort_value: 'LIS' });
    const values = hotels.map(value);
    // toSorted leaves `values` as it came, and comparing numbers instead of hotels lets ties stand
    // in either order.
    assert.deepEqual(
      values,
      values.toSorted((a: number, b: number) => a - b),
      sort_criteria,
    );
  }
  const { hotels } = await search();
  const second = (await search({ per_page: '25', page: '2' })).hotels;
  assert.deepEqual(second, hotels.slice(25, 50));
  assert.equal(second[0].position, 26);
});

test('a stream brings the same hotels bit by bit, without a session', async () => {
  const events = async () =>
    (await ask(`GET /api/v3/stream/hotels.json?${queryOf({ destination: 'Sintra' })}`)).body
      .split('\n\n')
      .filter(Boolean)
      .map((event: string) => {
        // An event has its name, id and data on three lines in this order; everything up to the
        // first space of a line is cut off.
        const [name, id, data] = event.split('\n').map((line) => line.slice(line.indexOf(' ') + 1));
        assert.equal(name, 'hotel-list-event');
        return { id, data: JSON.parse(data) };
      });
  const complete = await search();
  // No token goes with the stream, so it is credited to the member of the search just before; the
  // name Sintra tells the two apart below.
  const [first, ...others] = await events();
  assert.match(first.id, /^S:/);
  // The last event equals the answer of a plain search. pop takes it out, so the loop sees only
  // the partial ones, which wrap their hotels in `body`.
  assert.deepEqual(others.pop().data, complete);
  for (const { id, data } of [first, ...others]) {
    const { hotels } = data.body;
    // Hotels in partial events carry one more picture in front, which has to go before they can
    // equal the complete ones.
    for (const { images } of hotels) images.shift();
    assert.deepEqual(hotels, complete.hotels.slice(0, hotels.length), id);
  }

  const recent = (await ask('GET /api/v1/recent_hotel_searches.json', { token })).body.data;
  assert.equal(recent[0].destination, 'Sintra', 'who has asked last is who streams');

  sandbox.nextAnswer('/api/v3/stream/hotels.json', { broken: true });
  assert.deepEqual(await events().then((all) => all.map(({ id }: { id: string }) => id)), [first.id]);
});

test('a search is among the recent ones, once for each destination', async () => {
  await search({ 'guests[]': ['2,5', '1'] });
  await search({ 'guests[]': ['2,5', '1'], 'star_ratings[]': '5' });
  const { data } = (await ask('GET /api/v1/recent_hotel_searches.json', { token })).body;
  assert.equal(data[0].travelers, '2,5-1');
  // The second search differs from the first by its stars alone, and that must not add another
  // entry.
  assert.equal(data.filter(({ destination }: Hotel) => destination === lisbon.name).length, 1);
});

test('only members whose airline pays for business trips are asked about them', async () => {
  const request = 'GET /api/v1/profile/show_business_toggle.json';
  assert.deepEqual((await ask(request, { token })).body, { show_business_toggle: false });
  token = (await logIn('onBusiness')).body.access_token;
  assert.deepEqual((await ask(request, { token })).body, { show_business_toggle: true });
});
