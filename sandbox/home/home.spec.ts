/*
 * Exercises the home tab through its HTTP answers, in a sandbox that is set up once for all these
 * tests. Each test begins with a login as the ordinary member, which replaces the shared `token`.
 * The helpers `get` and `send` read that variable when they are called, so after
 * `logInAs('friend')` the same calls speak for the friend.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import { idsOf } from '../hotels/ids.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

let token: string;
const logInAs = async (name: SampleName) => (token = (await logIn(name)).body.access_token);
beforeEach(() => logInAs('ordinary'));
const get = async (path: string) => (await ask(`GET ${path}`, { token })).body;

test('everything that the home tab asks for has an answer', async () => {
  const requests = `
    /api/v1/current_user.json
    /api/v2/ffs_user_features
    /api/v1/ups_user_preferences
    /api/v1/ups_user_preferences/available_languages?fd=df
    /api/v1/ups_email_subscriptions/all-interests
    /api/v1/gamification/campaigns
    /api/v1/gamification/campaigns/getUserStats
    /api/v1/gamification/files/campaign/plane-light.svg
    /api/v1/members/credits.json
    /api/v1/members/savings.json
    /api/v1/members/promotions/invite_rules.json
    /api/v1/members/reviews.json
    /api/v1/member_loyalty/index?userCurrency=USD
    /api/v1/profile/config.json
    /api/v1/settings.json?device_uuid=1&application=orvotravel
    /api/v1/currency_config.json
    /api/v1/recent_flight_search_destinations.json?type=departure
    /api/v1/recent_hotel_searches.json?enable=
    /api/v1/recent_car_searches.json?enable=
    /api/v1/recent_hotel_views.json?enable=
    /api/v2/trending/destinations?latitude=0&longitude=0&limit=10
    /api/v1/hotels/deal_destinations.json?type=by_regions
    /api/v1/hotels/destinations.json?latitude=38.7&longitude=-9.1
    /api/v2/need_a_room_card.json
    /api/v2/abandon_hotel_card.json
    /api/v1/rci/redirect.json
    /api/v1/insurance_plans/3`;
  // No path contains white space, so splitting at it is enough.
  for (const path of requests.trim().split(/\s+/)) {
    assert.equal((await ask(`GET ${path}`, { token })).status, 200, path);
  }
  const tools = { cobus_admin: { employeeNumber: '1001', airlineCode: 'NV' } };
  assert.deepEqual((await ask('POST /general/user-tools', { token, body: { tools } })).body, {
    cobus_admin: false,
  });

  const [{ image }] = (await get('/api/v1/recent_hotel_searches.json')).data;
  // The image comes without a scheme, so one is put in front before it is fetched.
  assert.equal((await fetch(`http://${image}`)).headers.get('content-type'), 'image/webp');
});

const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: '2' };
/**
 * Built from pairs because `guests[]` occurs twice, once for each of the two rooms, and an object
 * could hold that key only once. Whatever `more` names overrides the defaults.
 */
const roomsQuery = (more: Record<string, string> = {}) =>
  new URLSearchParams([
    ...Object.entries({ ...stay, currency: 'EUR', ...more }),
    ['guests[]', '2'],
    ['guests[]', '1,5'],
  ]);

test('a room at the checkout stands on the home tab, in dollars', async () => {
  // This has to be read before any room is asked for: it is the room that the sandbox remembers
  // for this member from the start. Its total is 4 × 118 = 472.
  const first = await get('/api/v2/abandon_hotel_card.json');
  assert.deepEqual(
    [first.hotel_name, first.hotel_price, first.hotel_total_cost],
    ['Hotel Ribeira Nova', 118, 472],
  );

  const hotel = hotelCalled('Palácio da Estrela Velha');
  const { id, displayable_id } = idsOf(hotel);
  const room = `${id}R2`;
  // Asking for one room by its `rid` is the only step between the two cards, and so what puts this
  // room in place of the first.
  const { body } = await ask(
    `GET /api/v1/rooms/${displayable_id}.json?${roomsQuery({ id: displayable_id, rid: room })}`,
    {
      token,
    },
  );
  assert.ok(body.room, JSON.stringify(body));
  const card = await get('/api/v2/abandon_hotel_card.json');
  // URLSearchParams drops the leading question mark and decodes the values, so the guests can be
  // compared in plain form below.
  const checkout = new URLSearchParams(card.checkout_url);
  assert.equal(card.hotel_name, hotel.name);
  // The room was priced in euros and the card is in dollars, so the totals agree at 0.9 euros to
  // the dollar. Both are rounded to cents, to keep floating-point remainders out of the
  // comparison.
  assert.equal((card.hotel_total_cost * 0.9).toFixed(2), body.room.total_cost.toFixed(2));
  assert.deepEqual([...checkout.values()], [id, room, '2', '[2|1,5]']);
});

const send = (request: string, body: object) => ask(request, { token, body });

test('the answer to the question for a rating is kept for the member', async () => {
  const path = '/api/v1/members/reviews.json';
  await send(`POST ${path}`, {});
  assert.deepEqual(await get(path), { review_sent: true, review_denied: false });
  // The refusal must add to what was sent before and not replace it, so `review_sent` stays true.
  await send(`PUT ${path}`, { review_denied: true });
  assert.deepEqual(await get(path), { review_sent: true, review_denied: true });
  await logInAs('friend');
  assert.deepEqual(await get(path), { review_sent: false, review_denied: false });
});

test('a search and an opened hotel join the recent ones of their member', async () => {
  const { displayable_id } = idsOf(hotelCalled('The Full House'));
  await ask(`GET /api/v1/rooms.json?${roomsQuery({ id: displayable_id })}`, { token });
  const [view] = (await get('/api/v1/recent_hotel_views.json')).data;
  // The guests of the two rooms, `2` and `1,5`, are joined by a hyphen here, unlike in the
  // checkout address.
  assert.deepEqual([view.name, view.checkin, view.travelers], ['The Full House', '2099-06-08', '2-1,5']);
  await logInAs('friend');
  assert.deepEqual((await get('/api/v1/recent_hotel_views.json')).data, []);
  assert.deepEqual((await get('/api/v1/recent_hotel_searches.json')).data, []);
});
