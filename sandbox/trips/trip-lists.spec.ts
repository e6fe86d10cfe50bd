/*
 * Checks over HTTP what the trip lists show to whom: hotels, cars, flights and insurance policies,
 * with their order, their pages and the marks on shared trips. Small loaders send the queries and
 * return the bare rows, and the tests compare these for different sample members. The loaders read
 * the current `token`, so a test changes its point of view by logging in as somebody else.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';

/**
 * One sandbox serves all tests here, so what a test changes stays changed for those after it, such
 * as the listing cancelled in the first.
 */
const { sandbox, ask, logIn } = await testSandbox();

let token: string;
const logInAs = async (name: SampleName) => (token = (await logIn(name)).body.access_token);
// Tests may end as another member; this puts each one back to the same start.
beforeEach(() => logInAs('ordinary'));

type Half = 'future' | 'past';
// Tests read any field of any trip.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Trip = any;

/**
 * Checks the status here and shows the body on failure, so a refused query is not mistaken for an
 * empty list. Requests that are meant to fail call `ask` directly.
 */
const get = async (path: string, query: Record<string, string>) => {
  const { status, body } = await ask(`GET ${path}?${new URLSearchParams(query)}`, { token });
  assert.equal(status, 200, JSON.stringify(body));
  return body;
};

/** Each list as the app asks for it, one page at a time. */
const halves = { future: 'reservations', past: 'history_reservations' };
/**
 * Hotels call the past half "past" in their query, cars and flights call it "history".
 */
const history = (half: Half) => (half === 'past' ? 'history' : half);
const page = (number: number) => ({ page_size: '6', page_number: String(number) });

async function hotels(half: Half, number = 1): Promise<Trip[]> {
  // Only the query for coming stays carries a segment.
  const segment: Record<string, string> = half === 'future' ? { segment: 'future' } : {};
  const query = { ...page(number), [half]: 'true', pnr: '', ...segment };
  return (await get('/api/v2/hotels/reservations.json', query))[halves[half]].data;
}
async function cars(half: Half, number = 1): Promise<Trip[]> {
  const query = { [history(half)]: 'true', show_all: 'true', ...page(number) };
  return (await get('/api/v2/cars_reservations.json', query))[halves[half]].data;
}
async function flights(type: string, half: Half, number = 1, more = {}): Promise<Trip[]> {
  const query = { ...page(number), [history(half)]: 'true', pnr: '', ...more };
  const groups: Trip[] = (await get('/api/v2/flights/reservations_v2.json', query))[halves[half]];
  // Flights come in groups by type. A type without a group counts as an empty list, which lets a
  // page past the end compare equal to [].
  return groups.find((group) => group.type === type)?.reservations ?? [];
}
async function policies(type: string, number = 1): Promise<Trip[]> {
  return (await get('/api/v1/insurance_reservations.json', { type, ...page(number) }))[`${type}_reservations`]
    .data;
}

test('lists come in pages of six, the next trip first, and the last one of those that are over', async () => {
  // Each row names the field with the start date, by which the order is checked.
  const lists: [name: string, first: string, load: (page: number) => Promise<Trip[]>][] = [
    ['hotels', 'startDate', (page) => hotels('future', page)],
    ['past hotels', 'startDate', (page) => hotels('past', page)],
    ['cars', 'pick_up_datetime', (page) => cars('future', page)],
    ['past cars', 'pick_up_datetime', (page) => cars('past', page)],
    ['tickets', 'flightDate', (page) => flights('ticketing', 'future', page)],
    ['past tickets', 'flightDate', (page) => flights('ticketing', 'past', page)],
    ['listings', 'flightDate', (page) => flights('listing', 'future', page)],
    ['policies of hotels', 'departureDate', (page) => policies('hotels', page)],
    ['policies of flights', 'departureDate', (page) => policies('flights', page)],
  ];
  for (const [name, first, load] of lists) {
    // Two pages must hold everything, hence the third has to be empty for each list.
    const [one, two, three] = [await load(1), await load(2), await load(3)];
    // Shared stays come on top of the page size for hotels, so only the member's own are counted
    // there: seven rows with one shared stay still make six. The other lists count every row.
    assert.equal(one.filter(({ referrer }) => !referrer || name !== 'hotels').length, 6, name);
    assert.ok(two.length > 0 && two.length < 6, name);
    assert.deepEqual(three, [], name);

    const dates: string[] = [...one, ...two].map((trip) => trip[first]);
    // Who has left yesterday is still on the way.
    const ahead = dates.filter((date) => date >= day(-1)).sort();
    // Plain text comparison orders these dates, as the year comes first and the day last.
    const over = dates.filter((date) => date < day(-1)).sort();
    // Coming trips rise by date, then past ones fall. Most lists hold one half only, but policies
    // hold both: of the eight for hotels, four lie ahead and four are over.
    assert.deepEqual(dates, [...ahead, ...over.reverse()], name);
  }
  assert.equal((await flights('listing', 'past')).length, 4);

  // Cancels the first coming listing, which must then lead the past ones although its date has not
  // come. The count of four above has to be taken before this.
  const [{ id }] = await flights('listing', 'future');
  await ask(`DELETE /flights/listing/bookings/${id}.json`, { token });
  assert.equal((await flights('listing', 'past'))[0].id, id, 'what is cancelled is over');
});

test('who shares a trip is told to the others, and strangers see nothing of it', async () => {
  const names = async () => (await hotels('future')).map(({ hotelName, referrer }) => [hotelName, referrer]);
  const rui = { first_name: 'Rui', last_name: 'Moreau', member_email: 'rui@friends.example' };
  // The shared stay stands among the member's own by its date, and it alone names a referrer.
  assert.deepEqual((await names()).slice(0, 4), [
    ['Hotel Ribeira Nova', undefined],
    ['The Alder House', rui],
    ['Berghotel Seeblick', undefined],
    ['Coral Pier Resort', undefined],
  ]);
  assert.deepEqual((await cars('future')).find(({ referrer }) => referrer)?.referrer, rui);
  // The second stay is the shared one, The Alder House. Its id is kept, and `open` asks for the
  // same itinerary as three different members below.
  const [, { itineraryId }] = await hotels('future');
  const open = () => ask(`GET /api/v1/hotels/itineraries/${encodeURIComponent(itineraryId)}.json`, { token });
  assert.equal((await open()).body.shared, true);

  await logInAs('friend');
  // The friend owns this stay, so it has no referrer and does not count as shared for them.
  assert.deepEqual(await names(), [['The Alder House', undefined]]);
  assert.equal((await open()).body.shared, false);

  await logInAs('partner');
  // This member has no trips at all, and the itinerary is a 404 even with its id at hand.
  assert.deepEqual([await names(), await cars('future'), await policies('hotels')], [[], [], []]);
  assert.equal((await open()).status, 404);
});

test('company business is listed for whoever travels, and for the administrator who has booked it', async () => {
  await logInAs('onBusiness');
  const trips = [
    ...(await flights('company_business', 'future')),
    ...(await flights('company_business', 'future', 2)),
  ];
  // Seven trips take two pages, six and one, so both are loaded.
  assert.equal(trips.length, 7);
  await logInAs('administersBusiness');
  const booked = await flights('cobus_admin', 'future');
  // Keeps the traveler's trips that the administrator has booked. Equality shows two things: each
  // booked trip is also in the traveler's list, and both lists have the same order.
  assert.deepEqual(
    booked.map(({ pnr }) => pnr),
    trips.map(({ pnr }) => pnr).filter((pnr) => booked.some((trip) => trip.pnr === pnr)),
  );
  // The row itself must give the tool key and the id with which the administrator can open the
  // reservation.
  const [{ tool_key, reservationId }] = booked;
  const { status } = await ask(`GET /profile/reservations/flights/${tool_key}/${reservationId}.json`, {
    token,
  });
  assert.equal(status, 200);
});

test('whoever flies on the benefits of a member says so, and is marked in their list', async () => {
  // Uses `logIn` and not `logInAs`, as only the member's id is wanted: the lists below are still
  // those of the `ordinary` member.
  const { member } = (await logIn('friendWithFlights')).body;
  const invited = {
    invited_traveler_id: String(member.member_id),
    show_all: 'false',
    ignore_shared_itineraries: 'null',
  };
  const all = [...(await flights('ticketing', 'future')), ...(await flights('ticketing', 'future', 2))];
  // Exactly one ticket on both pages may carry the mark; `others` catches a second one.
  const [trip, ...others] = all.filter(({ byInvitedTraveler }) => byInvitedTraveler === 'true');
  assert.deepEqual(others, []);

  await logInAs('friendWithFlights');
  const own = await flights('ticketing', 'future', 1, invited);
  // The same trip in every other field, but without the mark in the list of the person who flies.
  assert.deepEqual(own, [{ ...trip, byInvitedTraveler: 'false' }]);
  // The same query without the fields about the invited traveler. This member has to send them and
  // is refused otherwise.
  const unnamed = { ...page(1), future: 'true', pnr: '' };
  const refused = await ask(`GET /api/v2/flights/reservations_v2.json?${new URLSearchParams(unnamed)}`, {
    token,
  });
  assert.equal(refused.status, 422);
});

test('a policy tells whom it insures and what each has paid, and belongs to its member', async () => {
  // The policies fill more than one page, and those looked up by destination may be on either.
  const all = [...(await policies('hotels')), ...(await policies('hotels', 2))];
  const open = async ({ id }: Trip) =>
    (await ask(`GET /api/v1/insurance_reservations/${id}`, { token })).body;
  const alone = await open(all.find(({ destination }) => destination === 'Independent Insurance Path'));
  assert.deepEqual([alone.currencyCode, alone.travelers[0].firstName], ['USD', 'Inês']);
  const inEuros = await open(all.find(({ destination }) => destination === 'Barcelona, Spain'));
  // This policy has no travelers, and a missing field is left out of the JSON, so it reads as
  // undefined.
  assert.deepEqual([inEuros.currencyCode, inEuros.travelers], ['EUR', undefined]);
  await logInAs('partner');
  // The id is a real one, but of another member's policy, and the answer does not tell the
  // difference.
  assert.equal((await open(all[0])).error_code, 'NotFound');
});

test('few cities have a banner', async () => {
  // Fetches directly and without a token, since the banners need no login.
  const status = async (city: string) => (await fetch(`${sandbox.url}/city-banners/${city}.jpg`)).status;
  // The encoded and the plain spelling of Malé both find a banner. A name with an encoded slash
  // gets a 404, just like a city without one.
  const cities = ['New_York', 'Mal%C3%A9', 'Male', 'Reykjavik', '..%2Froad-day'];
  assert.deepEqual(await Promise.all(cities.map(status)), [200, 200, 200, 404, 404]);
});
