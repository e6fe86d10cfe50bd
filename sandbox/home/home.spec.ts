import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('everything that the home tab asks for has an answer', async () => {
  const token = (await logIn('ordinary')).body.access_token;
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
  for (const path of requests.trim().split(/\s+/)) {
    assert.equal((await ask(`GET ${path}`, { token })).status, 200, path);
  }
  const tools = { cobus_admin: { employeeNumber: '1001', airlineCode: 'NV' } };
  assert.deepEqual((await ask('POST /general/user-tools', { token, body: { tools } })).body, {
    cobus_admin: false,
  });

  const { image } = (await ask('GET /api/v1/recent_hotel_searches.json', { token })).body.data[0];
  assert.equal((await fetch(`http://${image}`)).headers.get('content-type'), 'image/webp');
});
