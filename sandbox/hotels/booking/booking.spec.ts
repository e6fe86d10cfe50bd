/*
 * Tests the booking of hotel rooms through the sandbox's API, from the offers to the reservation,
 * its mail and the credits that are left. A test usually fetches offers with roomsOf, sends one
 * with book, and then looks at the answer, the last mail or the similar stays. All tests share one
 * sandbox and one token, and the ordinary member is logged in before each of them.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { testSandbox } from '../../testing/client.ts';
import { hotelCalled } from '../catalogue.ts';
import { idsOf } from '../ids.ts';
import { offeredRoom } from '../rooms/rooms.ts';
import { costsOf } from './costs.ts';

const { sandbox, ask, logIn } = await testSandbox();

/**
 * Each login replaces the token and the helpers read it when they send, so a test changes the
 * member just by logging in again.
 */
let token: string;
const logInAs = async (name: SampleName) => (token = (await logIn(name)).body.access_token);
beforeEach(() => logInAs('ordinary'));

// Any field of a room may be looked at.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Room = any;

/** The rooms of a hotel for two, from a Monday to a Friday. */
async function roomsOf(hotel: string, currency = 'USD'): Promise<Room[]> {
  const id = idsOf(hotelCalled(hotel)).displayable_id;
  // Four nights for two people. The totals that the tests expect, such as 472 USD, belong to this
  // stay, and book and similarStays repeat its dates: insurance for other days would be refused,
  // so they have to change together.
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: '1', 'guests[]': '2' };
  const query = new URLSearchParams({ id, currency, ...stay });
  return (await ask(`GET /api/v1/rooms.json?${query}`, { token })).body.rooms;
}

/**
 * What a test changes about a booking. The payment is spread over the default payment fields and
 * more over the whole body, so both replace what was there; insured is the number of insured
 * travelers.
 */
interface Choice {
  lastName?: string;
  insured?: number;
  payment?: object;
  more?: object;
}

/** Sends what the app sends for a room, paid with a typed card unless told otherwise. */
function book(room: Room, { lastName = 'Moreau', insured = 0, payment, more }: Choice = {}) {
  const traveler = { first_name: 'Inês', last_name: 'Moreau', email: 'ines@post.example' };
  // The currency is the fifth part of the token when it is split at the underscores. The chosen
  // last name goes to the occupancy alone, because the guest's name decides the outcome; the payer
  // and the insured stay the same.
  const body = {
    rest_booking_token: room.rest_booking_token,
    hotel_id: room.hotel_id,
    booking_currency: room.rest_booking_token.split('_')[4],
    email: 'ines@post.example',
    acceptNonRefundable: room.refundable_verbose === 'NO REFUNDABLE' || undefined,
    payment_info: {
      first_name: 'Inês',
      last_name: 'Moreau',
      cc_number: '4111111111111111',
      cc_type: 'visa',
      security_code: '123',
      expiration_month: '07',
      expiration_year: '2098',
      is_worldpay_token: false,
      is_affirm_token: false,
      phone_number: '1|617|5550101',
      credit_applied: 0,
      ...payment,
    },
    room_occupancies: [{ adults: 2, children: [], first_name: 'Inês', last_name: lastName }],
    insurance: insured
      ? {
          from: '2099-06-08',
          to: '2099-06-12',
          travelers: Array(insured).fill({ ...traveler, birth_date: '1990-02-03', passenger_id: '' }),
        }
      : {},
    is_multiple_booking: false,
    trip_reason: 'Leisure',
    platform: 'App',
    ...more,
  };
  return ask('POST /api/v1/hotels/reservations.json', { token, body });
}

/**
 * An empty outbox gives an empty text, so a failing match reports the text instead of a TypeError.
 */
const lastMail = () => sandbox.outbox.at(-1)?.text ?? '';

/**
 * Asks with the name and dates that book sends by default, which is how a stay booked here can be
 * found again.
 */
async function similarStays(hotel: string) {
  const query = new URLSearchParams({
    hotelId: String(hotelCalled(hotel).orvo),
    checkIn: '2099-06-08',
    checkOut: '2099-06-12',
    responsableAdultFirstName0: 'Inês',
    "responsableAdultLastName'0": 'Moreau',
  });
  const headers = { 'x-requested-with': 'XMLHttpRequest' };
  return (await ask(`GET /api/v1/hotels/check_reservation?${query}`, { token, headers })).body;
}

test('a booked stay is found from then on, and a second one has to be meant', async () => {
  const hotel = 'Hotel Ribeira Nova';
  const [room] = await roomsOf(hotel);
  assert.deepEqual(await similarStays(hotel), []);
  // Asked twice, hence a function. After the booking of another hotel this one is still named as
  // left behind; after its own booking nothing is.
  const roomLeftAtCheckout = async () => (await ask('GET /api/v2/abandon_hotel_card.json', { token })).body;
  await book((await roomsOf('Casa do Miradouro'))[0]);
  assert.equal((await roomLeftAtCheckout()).hotel_name, hotel);
  const { itinerary_id } = (await book(room)).body;
  assert.match(itinerary_id, /^EAN:PKG:\d+$/);
  assert.deepEqual(await roomLeftAtCheckout(), {});

  // An id such as EAN:PKG:123 is shortened to 011123 for the path, while the answer has to carry
  // the full one.
  const inShort = itinerary_id.replace('EAN:PKG:', '011');
  const { body: stay } = await ask(`GET /api/v1/hotels/itineraries/${inShort}.json`, { token });
  assert.deepEqual([stay.itinerary_id, stay.hotel_name, stay.total], [itinerary_id, hotel, 472]);
  const stays = [{ hotel_name: hotel, start_date: '2099-06-08', end_date: '2099-06-12', itinerary_id }];
  assert.deepEqual(await similarStays(hotel), stays);
  const upcoming = { page_size: '20', page_number: '1', future: 'true', pnr: '', segment: 'future' };
  const list = await ask(`GET /api/v2/hotels/reservations.json?${new URLSearchParams(upcoming)}`, { token });
  // The list may hold other stays too, so just its last entry is compared.
  assert.equal(list.body.reservations.data.at(-1).itineraryId, itinerary_id);

  // The same stay again is refused while is_multiple_booking is false. With true it goes through,
  // and two similar stays are found.
  assert.equal((await book(room)).body.error_code, 'BOOKING_IN_PROGRESS');
  assert.equal((await book(room, { more: { is_multiple_booking: true } })).status, 200);
  assert.equal((await similarStays(hotel)).length, 2);
});

test('the mail tells what was charged, and the credits are less by what was used', async () => {
  // Credits are given and left in dollars, whatever the currency of the room. In the first case
  // 472 less 125 plus 24.50 for insurance makes 371.50. In the second, 33.337 is rounded to 33.34,
  // so 438.66 is charged and 91.66 of 125 is left. Rooms 2 and 5 are paid at the hotel, so today's
  // charge is the insurance or nothing.
  const cases: [member: SampleName, currency: string, roomIndex: number, Choice, left: number, RegExp][] = [
    [
      'ordinary',
      'USD',
      0,
      { insured: 1, payment: { credit_applied: 125 } },
      0,
      /: 371\.50 USD \(the card that ends in 1111\)\nPaid with credits: 125\.00 USD\nInsurance: 24\.50 USD$/,
    ],
    [
      'ordinary',
      'USD',
      0,
      { payment: { credit_applied: 33.337 } },
      91.66,
      /: 438\.66 USD .*\n.*: 33\.34 USD$/,
    ],
    [
      'paysInEurosByVisa',
      'EUR',
      0,
      { insured: 2, payment: { credit_applied: 61.37 } },
      0,
      /: 413\.67 EUR .*\n.*: 55\.23 EUR\n.*: 44\.10 EUR$/,
    ],
    [
      'paysInPesos',
      'MXN',
      0,
      { payment: { credit_applied: 75 } },
      0,
      /: 7,940\.00 MXN .*\n.*: 1,500\.00 MXN$/,
    ],
    ['livesAbroad', 'USD', 0, { payment: { credit_applied: 472 } }, 4528, /: 0\.00 USD .*\n.*: 472\.00 USD$/],
    ['ordinary', 'USD', 2, { insured: 1 }, 125, /: 24\.50 USD .*\nInsurance: .*\n.*hotel: 633\.60 EUR$/],
    ['ordinary', 'USD', 5, {}, 125, /: 0\.00 USD .*\nDue at the hotel: 568\.00 USD$/],
  ];
  for (const [member, currency, roomIndex, choice, left, expected] of cases) {
    // Several cases spend the credits of the same member, so each needs the full balance back. The
    // login and the offers come after the reset.
    sandbox.reset();
    await logInAs(member);
    const { status, body } = await book((await roomsOf('Hotel Ribeira Nova', currency))[roomIndex], choice);
    assert.equal(status, 200, JSON.stringify(body));
    assert.match(lastMail(), expected);
    assert.equal((await ask('GET /api/v1/members/credits.json', { token })).body.credit, left);
  }
});

test('credits that pay for a whole room leave no cent, although each currency is rounded for itself', () => {
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12', guests: ['2'] };
  const room_id = `${idsOf(hotelCalled('Hotel Ribeira Nova')).id}R1`;
  // A missing room ends the test here, and as assert.fail never returns, the type of room is
  // certain below.
  const { room } = offeredRoom({ room_id, stay, currency: 'CHF', change: 1.05 }) ?? assert.fail();
  assert.deepEqual([room.total, room.source_prices.total], [421.28, 495.6]);
  // The credits equal the dollar total of 495.60, so they count as used up and cover the full
  // 421.28 francs. A converted share of the balance of 1000 could miss that by a few cents.
  const { credit, dueToday } = costsOf(room, 'CHF', 0, 495.6, 1000);
  assert.deepEqual([credit, dueToday], [421.28, 0]);
});

test('the last name chooses what happens, one name after the other, also at a new price', async () => {
  const [room] = await roomsOf('Hotel Ribeira Nova');
  const { held } = sandbox.world.hotels.bookings;
  // Each name serves one attempt: the first booking meets the new price, a later one the refused
  // card, and the one after that succeeds.
  const lastName = 'Pricechange Badcard';
  const { body: change } = await book(room, { lastName });
  const dearer = change.room_reservation_info.room;
  // 472 times 1.05 is 495.60, and the new rate is now held for the member.
  assert.deepEqual([change.price_changed, dearer.total, held.size], [true, 495.6, 1]);

  // The dearer offer is good only together with its pre-reservation. The attempt without it is
  // refused before the second name is used, so Badcard still follows.
  const more = { pre_reservation_id: change.pre_reservation_id, resuming: true };
  assert.equal((await book(dearer, { lastName })).body.error_code, 'INVALID_RESTBOOKINGTOKEN');
  assert.equal((await book(dearer, { lastName, more })).body.error_code, 'INVALID_CC_TOKEN');
  assert.equal((await book(dearer, { lastName, more })).status, 200);
  assert.match(lastMail(), /: 495\.60 USD/);
  assert.equal(held.size, 0);

  const [other] = await roomsOf('Casa do Miradouro');
  const { pre_reservation_id, room_reservation_info } = (await book(other, { lastName: 'Pricedrop' })).body;
  // A price drop is told in amounts alone, without a new token. 448.40 is 472 times 0.95, and
  // subtotal and taxes add up to it.
  assert.deepEqual(room_reservation_info.room, {
    displayRate: 112.1,
    subtotal: 377.35,
    taxesAndFees: 71.05,
    totalDiscountAmount: 20,
    total: 448.4,
  });
  const deny = 'POST /api/v1/hotels/reservations/denyPreReservation';
  // Declining has to release the held rate.
  await ask(deny, { token, body: { pre_reservation_id } });
  assert.equal(held.size, 0);

  // The request fails for the app although the booking was made, so the stay must be found
  // afterwards.
  await assert.rejects(book(other, { lastName: 'Lost' }), /fetch failed/);
  assert.equal((await similarStays('Casa do Miradouro')).length, 1);
});

test('pay over time is good for one try and its amount', async () => {
  const [room] = await roomsOf('Hotel Ribeira Nova');
  const pay = (affirm_token: string, lastName?: string) =>
    book(room, { lastName, payment: { is_affirm_token: true, affirm_token } });
  // The room costs 47200 cents in USD: one token is a cent short, the other has the wrong
  // currency.
  for (const affirm_token of ['AFF_47199_USD_1', 'AFF_47200_EUR_2']) {
    assert.equal((await pay(affirm_token)).body.error_code, 'INVALID_AFFIRM_TOKEN', affirm_token);
  }
  // An attempt that fails for another reason still uses up its approval. Token 3 is therefore
  // refused the second time, and token 4 is needed for the same amount.
  assert.equal((await pay('AFF_47200_USD_3', 'Inprogress')).body.error_code, 'BOOKING_IN_PROGRESS');
  assert.equal((await pay('AFF_47200_USD_3')).body.error_code, 'INVALID_AFFIRM_TOKEN');
  assert.equal((await pay('AFF_47200_USD_4')).status, 200);
  assert.match(lastMail(), /: 472\.00 USD \(over time\)/);
});

test('what the API could not book is refused, and costs nothing', async () => {
  const [paid, atHotel, withoutCredits, byAnotherSite] = await roomsOf('The Changing Guard');
  const [stored, expired] = sandbox.world.payments.cards.of(sandbox.world.account.members.sample.ordinary);
  const byCard = ({ token }: { token: string }) => ({ cc_number: token, is_worldpay_token: true });
  // Counted beforehand, to show below that no refused booking sent a mail.
  const messages = sandbox.outbox.length;
  // 125.01 is one cent more than the member has. The card number ending in 2 fails the check
  // digit. In the last case the insurance is replaced by one without the days of the stay.
  const cases: [error_code: string, room: Room, Choice][] = [
    ['INVALID_CREDIT', paid, { payment: { credit_applied: 125.01 } }],
    ['INVALID_CREDIT', atHotel, { payment: { credit_applied: 1 } }],
    ['INVALID_CREDIT', withoutCredits, { payment: { credit_applied: 1 } }],
    ['INVALID_CC_TOKEN', paid, { payment: byCard({ token: 'Vq-0' }) }],
    ['INVALID_PAYMENT', paid, { payment: byCard(expired) }],
    ['INVALID_PAYMENT', atHotel, { payment: byCard(stored) }],
    ['INVALID_PAYMENT', byAnotherSite, { payment: byCard(stored) }],
    ['INVALID_PAYMENT', paid, { payment: { cc_number: '4111111111111112' } }],
    ['INVALID_OFFER', paid, { more: { hotel_id: atHotel.hotel_id } }],
    ['INVALID_OFFER', paid, { more: { booking_currency: 'EUR' } }],
    ['INVALID_ACCEPTANCE', withoutCredits, { more: { acceptNonRefundable: undefined } }],
    ['INVALID_GUESTS', paid, { more: { room_occupancies: [] } }],
    ['InvalidParameters', paid, { payment: { phone_number: '||' } }],
    ['InvalidParameters', paid, { insured: 1, more: { insurance: { travelers: [] } } }],
  ];
  for (const [error_code, room, choice] of cases) {
    assert.equal((await book(room, choice)).body.error_code, error_code, JSON.stringify(choice));
  }
  assert.equal(sandbox.outbox.length, messages);
  assert.deepEqual(await similarStays('The Changing Guard'), []);
  // The stored card that was refused for two other rates is accepted for the one paid now.
  assert.equal((await book(paid, { payment: byCard(stored) })).status, 200);
});
