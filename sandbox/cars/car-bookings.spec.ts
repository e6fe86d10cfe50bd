/*
 * Books cars over HTTP as the app would, then looks at the answer, the outbox, the stored rentals
 * and the reservation routes. Each test first finds a real car through the search, because a
 * booking has to repeat the search that its offer came from. The helpers share one token, renewed
 * before each test, and the counts of rentals and mails show whether a refused booking left
 * anything behind.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { money } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

let token: string;
const logInAs = async (name: SampleName) => (token = (await logIn(name)).body.access_token);
beforeEach(() => logInAs('ordinary'));

/**
 * Both the search and the booking send these fields. A booking that changes one of them no longer
 * fits its offer.
 */
const rental = {
  age: '25',
  pick_up_datetime: `${day(30)}T10:00:00`,
  drop_off_datetime: `${day(33)}T18:30:00`,
  pick_up_location_id: 'LIS',
  drop_off_location_id: 'OPO',
};

/** The cheapest car in Lisbon that needs a card, or none. */
async function findCar(needsCard: boolean, currency_code = 'USD') {
  // A page of 99 is meant to hold all the cars at once, since `find` looks only at this page.
  const page = { sort: 'price', page_number: '1', page_size: '99' };
  const query = new URLSearchParams({ ...rental, ...page, country: 'PT', currency_code });
  const { data } = (await ask(`GET /api/v1/cars.json?${query}`, { token })).body;
  // The list is sorted by price, so the first match is the cheapest. If none matches, taking `id`
  // from undefined fails the test here.
  const { id } = data.find((car: { cc_required: boolean }) => car.cc_required === needsCard);
  return (await ask(`GET /api/v1/cars/${id}.json?${query}`, { token })).body;
}

const driver = {
  street: '12 Harbor Street',
  city: 'Boston',
  country: 'US',
  email: 'driver@post.example',
  first_name: 'Inês',
  flight: { number: '' },
  last_name: 'Moreau',
  phone: { code: 'US', number: '6175550101' },
  state: 'MA',
  zipCode: '02110',
};

const pay = {
  ccType: 'visa',
  cc_number: '4111111111111111',
  first_name: 'Inês',
  last_name: 'Moreau',
  month: '07',
  security_code: '123',
  year: '2098',
};

/** Sends what the app sends. */
function book({ id, cc_required }: { id: string; cc_required: boolean }, change: object = {}) {
  const rest = { affiliation: '', country_of_residence: 'US', equipment: {}, platform: 'App' };
  // `change` is spread last, so a test can replace any field, also `pay` or a whole `driver`.
  const body = { ...rental, ...rest, id, driver, pay: cc_required ? pay : undefined, ...change };
  return ask('POST /api/v2/car_reservations.json', { token, body });
}

const countRentals = () => sandbox.world.trips.carRentals.all.length;

for (const needsCard of [true, false]) {
  test(`checkout, mail and reservation name one car and price, ${needsCard ? 'with' : 'without'} a card`, async () => {
    // Replaces the login of `beforeEach`. The booking answers in the member's own currency, so it
    // can equal the total found in euros only for a member who pays in euros.
    await logInAs('paysInEuros');
    const car = await findCar(needsCard, 'EUR');
    const { api_id, rate_total } = (await book(car)).body;
    assert.equal(rate_total, car.rate_total);

    const { to, subject, text } = sandbox.outbox.at(-1)!;
    assert.deepEqual([to, subject], ['driver@post.example', 'Your car in Lisbon']);
    // The amount may be a text for some vendors, so it is made a number before it is formatted.
    const total = money(Number(car.rate_total_usd), 'USD');
    assert.deepEqual(text.split('\n'), [
      `${car.make_model} (${car.size}) from ${car.vendor.name}`,
      `Pick-up: ${day(30)} 10:00, ${car.pick_up_location.name}`,
      `Return: ${day(33)} 18:30, ${car.drop_off_location.name}`,
      'Driver: Inês Moreau',
      needsCard ? `Charged: ${total} (the card that ends in 1111)` : `To be paid at the counter: ${total}`,
    ]);

    const { body } = await ask(`GET /api/v1/car_reservations/${api_id}.json`, { token });
    const { currency, payment_rule, vehicle } = body;
    assert.deepEqual(
      [vehicle.make_model, vehicle.vendor, vehicle.image],
      [car.make_model, car.vendor, car.image],
    );
    // The reservation is kept in dollars, although the search and the checkout were in euros.
    assert.deepEqual([currency, vehicle.rate_total], ['USD', car.rate_total_usd]);
    // What is paid at the counter counts as 0 in the payment rule.
    assert.equal(Number(payment_rule.amount), needsCard ? Number(car.rate_total_usd) : 0);
    assert.deepEqual(
      [body.pick_up_datetime, body.drop_off_datetime],
      [`${day(30)} 10:00:00`, `${day(33)} 18:30:00`],
    );
    const query = 'future=true&show_all=true&page_number=1&page_size=9';
    const { reservations } = (await ask(`GET /api/v2/cars_reservations.json?${query}`, { token })).body;
    // The list has to hold this booking alone. The loop runs twice with the same sample member, so
    // a rental left from the first round would fail the second.
    assert.deepEqual(
      reservations.data.map((trip: { api_id: string }) => trip.api_id),
      [api_id],
    );
  });
}

test('what no company would accept is refused, and books nothing', async () => {
  const [withCard, atCounter] = [await findCar(true), await findCar(false)];
  const before = [countRentals(), sandbox.outbox.length];
  // Each case changes one thing in a booking that would otherwise pass. Patterns that end in `$`
  // also pin down which fields are named, and that several are named together: 'street, city'. The
  // card ending in 2 fails because its check digit no longer fits. The last two keep the times
  // possible but ask for a day more or another age than the offer was made for.
  const cases: [reason: RegExp, car: typeof withCard, change: object][] = [
    [/: street, city$/, atCounter, { driver: { ...driver, street: '', city: ' ' } }],
    [/: country$/, atCounter, { driver: { ...driver, country: 'USA' } }],
    [/: email$/, atCounter, { driver: { ...driver, email: 'driver' } }],
    [/: code, number$/, atCounter, { driver: { ...driver, phone: { code: '1', number: '' } } }],
    [/without a card/, withCard, { pay: undefined }],
    [/no such card/, withCard, { pay: { ...pay, cc_number: '4111111111111112' } }],
    [/expired/, withCard, { pay: { ...pay, year: '2020' } }],
    [/: year$/, withCard, { pay: { ...pay, year: '202098' } }],
    [/at the counter/, atCounter, { pay }],
    [/after its pick-up/, atCounter, { drop_off_datetime: rental.pick_up_datetime }],
    [/another search/, atCounter, { drop_off_datetime: `${day(34)}T18:30:00` }],
    [/another search/, atCounter, { age: '21' }],
  ];
  for (const [reason, car, change] of cases) {
    const { status, body } = await book(car, change);
    assert.ok(status >= 400);
    assert.match(body.error_description, reason);
  }
  // Compared once after all cases, so a single rental or mail from any of them fails the test.
  assert.deepEqual([countRentals(), sandbox.outbox.length], before);
});

test('the last name of the driver chooses what happens, one name after the other', async () => {
  const car = await findCar(true);
  const before = countRentals();
  // The same car is used throughout, because the outcomes are followed per member and car.
  const bookAs = (last_name: string) => book(car, { driver: { ...driver, last_name } });
  assert.match((await bookAs('Badcard Soldout')).body.error_description, /card was refused/);
  assert.match((await bookAs('Badcard Soldout')).body.error_description, /gone/);
  assert.equal(countRentals(), before);
  // Both names are used up after two refusals, so the third attempt with the same driver is
  // booked.
  assert.ok((await bookAs('Badcard Soldout')).body.api_id);
  assert.deepEqual((await bookAs('Empty')).body, {});
  // The server breaks the connection, so `fetch` itself rejects and there is no answer to look at.
  await assert.rejects(bookAs('Lost'), /fetch failed/);
  // Three were stored: the third 'Badcard Soldout', 'Empty' and 'Lost'. The last two are booked
  // although the answer says nothing.
  assert.equal(countRentals(), before + 3);
});
