/*
 * Checks the numbers in the record of a stay: its sums, the details of its rooms, its refunds and
 * who gets a wallet pass. Most of it goes through HTTP with `recordOf`, which reads a stay as the
 * ordinary member. The refunds are tested on `refundsOf` directly, with a stay made up for it and
 * a clock that the test sets.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { toTheCent } from '../hotels/rates.ts';
import { testSandbox } from '../testing/client.ts';
import { refundsOf } from './hotel-record.ts';

const { sandbox, ask, logIn } = await testSandbox();

/** A stay of the ordinary member, as its page gets it. */
async function recordOf(hotel: string) {
  const token = (await logIn('ordinary')).body.access_token;
  const stay = sandbox.world.trips.hotelStays.all.find((stay) => stay.hotel.name === hotel);
  const id = encodeURIComponent(stay?.id ?? '');
  return (await ask(`GET /api/v1/hotels/itineraries/${id}.json`, { token })).body;
}

test('the amounts of a reservation are those of all its rooms, and add up to the cent', async () => {
  const { ordinary } = sandbox.world.account.members.sample;
  const own = sandbox.world.trips.hotelStays.all.filter(({ member }) => member === ordinary);
  for (const { hotel } of own) {
    const record = await recordOf(hotel.name);
    const { length: rooms } = record.room_confirmations;
    // Nightly rates are those of one room, while subtotal, taxes and total cover all rooms, hence
    // the factor.
    const nights = record.nightly_rates.reduce((sum: number, rate: number) => sum + rate, 0) * rooms;
    // The discount is given per room and night, so it is multiplied by both to get back to the
    // whole.
    const discount = record.promotion_discount_amount * record.nights * rooms;
    assert.equal(toTheCent(nights), toTheCent(record.subtotal + discount), hotel.name);
    assert.equal(toTheCent(record.subtotal + record.taxes_and_fees), record.total, hotel.name);
  }

  const { total, insurance_cost, credit_applied, total_cost } = await recordOf('Hotel Ribeira Nova');
  // 472 for the rooms and 24.5 for the insurance, less a credit of 125, make 371.5, so nothing is
  // due at the property here.
  assert.deepEqual([total, insurance_cost, credit_applied, total_cost], [472, 24.5, 125, 371.5]);
});

test('each room has its guests and numbers, but for those that the hotel has yet to give', async () => {
  const { room_confirmations, cancellation_policy, hotel_content } = await recordOf('Hostal del Llimoner');
  const [first, second] = room_confirmations;
  assert.deepEqual([first.adults, first.child_ages, second.adults, second.child_ages], [2, [], 1, [7]]);
  assert.notEqual(first.confirmation_number, second.confirmation_number);
  assert.match(first.hotel_confirmation_number, /^\d{7}$/);
  assert.ok(cancellation_policy && hotel_content.lat && hotel_content.checkin_time);

  const [room] = (await recordOf('Pensão da Bica Velha')).room_confirmations;
  assert.equal(room.hotel_confirmation_number, '');
});

test('what is given back changes by the clocks at the hotel, and not a cent more than was paid', ({
  mock,
}) => {
  const stay = sandbox.world.trips.hotelStays.all.find(({ hotel }) => hotel.name === 'Oryx Court')!;
  const [room] = stay.rooms;
  // A copy with the same room twice, so the sandbox's own stay keeps its data. 300.01 can't be
  // halved evenly: one room gets 150 and the other 150.01, and no cent is lost.
  const booked = { ...stay, rooms: [room, room], costs: { ...stay.costs, dueToday: 300.01 } };
  // The conditions come in order of time: the first holds until 18:00 at the hotel, the second
  // from then on.
  const [free, oneNight] = stay.room.penalties;
  assert.match(free.toLocalTime ?? '', /T18:00:00$/);
  // `refundsOf` reads the time from `Date.now()`, so mocking the date is enough to move the
  // hotel's clock.
  mock.timers.enable({ apis: ['Date'] });
  // 13:59 UTC is 17:59 in Dubai, where cancelling is still free. 14:00 UTC is 18:00 sharp, and
  // there the second condition holds already, with its amount kept for each room.
  for (const [time, kept] of [
    ['13:59', 0],
    ['14:00', oneNight.amount],
  ] as const) {
    // In Dubai it is four hours later.
    mock.timers.setTime(Date.parse(`${free.toLocalTime?.slice(0, 10)}T${time}Z`));
    assert.deepEqual(
      refundsOf(booked),
      [150, 150.01].map((paid) => toTheCent(paid - kept)),
      time,
    );
  }
});

test('a wallet gets a pass of a stay that is the own one, or shared', async () => {
  const { all } = sandbox.world.trips.hotelStays;
  const { id } = all.find(({ hotel }) => hotel.name === 'The Alder House')!;
  const pass = `GET /api/v1/receipts/wallet/generate_google_pass?itinerary_id=${encodeURIComponent(id)}`;
  // The request is the same for each member, so the answers differ only by who is logged in.
  const answerTo = async (name: SampleName) => ask(pass, { token: (await logIn(name)).body.access_token });
  assert.match((await answerTo('friend')).body.url, /google-wallet\?pass=/);
  assert.match((await answerTo('ordinary')).body.url, /google-wallet\?pass=/);
  assert.equal((await answerTo('friendWithFlights')).status, 404);
});
