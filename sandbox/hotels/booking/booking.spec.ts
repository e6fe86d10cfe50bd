import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { testSandbox } from '../../testing/client.ts';
import { hotelCalled } from '../catalogue.ts';
import { idsOf } from '../ids.ts';

const { sandbox, ask, logIn } = await testSandbox();
const STAY = { checkin: '2099-06-08', checkout: '2099-06-12' };

// Any field of any record may be looked at and changed.
/* eslint-disable @typescript-eslint/no-explicit-any */

let token: string;
beforeEach(async () => (token = (await logIn('ordinary')).body.access_token));

async function roomOf(name: string, { index = 0, currency = 'USD', guests = ['2'] } = {}): Promise<any> {
  const id = idsOf(hotelCalled(name)).displayable_id;
  const query = new URLSearchParams({ id, ...STAY, rooms: String(guests.length), currency });
  for (const room of guests) query.append('guests[]', room);
  return (await ask(`GET /api/v1/rooms.json?${query}`, { token })).body.rooms[index];
}

const card = {
  cc_number: '4111111111111111',
  cc_type: 'visa',
  security_code: '123',
  first_name: 'Inês',
  last_name: 'Moreau',
  expiration_month: '07',
  expiration_year: '2098',
  is_worldpay_token: false,
};

/** What the app sends for a room. */
function requestFor(room: any, lastName = 'Moreau', payment: object = {}, more: object = {}) {
  return {
    rest_booking_token: room.rest_booking_token,
    hotel_id: room.hotel_id,
    booking_currency: room.rest_booking_token.split('_')[4],
    email: 'ines@post.example',
    acceptNonRefundable: room.refundable_verbose === 'NO REFUNDABLE' || undefined,
    payment_info: {
      ...card,
      is_affirm_token: false,
      phone_number: '1|617|5550101',
      credit_applied: 0,
      ...payment,
    },
    room_occupancies: [{ adults: 2, children: [], first_name: 'Inês', last_name: lastName }],
    insurance: {},
    is_multiple_booking: false,
    trip_reason: 'Leisure',
    platform: 'App',
    ...more,
  };
}

const book = (body: object) => ask('POST /api/v1/hotels/reservations.json', { token, body });

const lastMail = () => sandbox.outbox.at(-1)?.text ?? '';
const creditsLeft = async () => (await ask('GET /api/v1/members/credits.json', { token })).body.credit;
const similar = async (room: any) => {
  const query = new URLSearchParams({
    hotelId: String(hotelCalled('Hotel Ribeira Nova').orvo),
    checkIn: room.start_date,
    checkOut: room.end_date,
    responsableAdultFirstName0: 'Inês',
    "responsableAdultLastName'0": 'Moreau',
  });
  const headers = { 'x-requested-with': 'XMLHttpRequest' };
  return (await ask(`GET /api/v1/hotels/check_reservation?${query}`, { token, headers })).body;
};

test('a booking is found again, takes the credits and says what it charged', async () => {
  const room = await roomOf('Hotel Ribeira Nova');
  assert.deepEqual(await similar(room), []);
  const body = requestFor(room, 'Moreau', { credit_applied: 100.004 });
  const { itinerary_id } = (await book(body)).body;

  assert.match(
    lastMail(),
    /Charged today: 372.00 USD \(the card that ends in 1111\)\nPaid with credits: 100.00/,
  );
  assert.equal(await creditsLeft(), 25);
  const stay = await ask(`GET /api/v1/hotels/itineraries/${itinerary_id.replace('EAN:PKG:', '011')}.json`, {
    token,
  });
  assert.deepEqual([stay.body.itinerary_id, stay.body.total], [itinerary_id, 472]);

  assert.deepEqual(await similar(room), [
    { hotel_name: 'Hotel Ribeira Nova', start_date: '2099-06-08', end_date: '2099-06-12', itinerary_id },
  ]);
  assert.equal((await book(requestFor(room))).body.error_code, 'BOOKING_IN_PROGRESS');
  assert.equal((await book(requestFor(room, 'Moreau', {}, { is_multiple_booking: true }))).status, 200);
});

test('the last name chooses what happens, one name after the other', async () => {
  const room = await roomOf('Hotel Ribeira Nova');
  const name = 'Pricechange Badcard';
  const { status, body: change } = await book(requestFor(room, name));
  const dearer = change.room_reservation_info.room;
  assert.deepEqual([status, change.price_changed, dearer.total], [422, true, 495.6]);

  const resumed = { pre_reservation_id: change.pre_reservation_id, resuming: true };
  assert.equal((await book(requestFor(dearer, name))).body.error_code, 'INVALID_RESTBOOKINGTOKEN');
  assert.equal((await book(requestFor(dearer, name, {}, resumed))).body.error_code, 'INVALID_CC_TOKEN');
  assert.equal((await book(requestFor(dearer, name, {}, resumed))).status, 200);
  assert.match(lastMail(), /Charged today: 495.60 USD/);
});
