/*
 * Runs a sandbox and checks flight searches from their beginning to the choice of seats, their
 * changes of day and their end. The tests share one sandbox, log in as sample members and send
 * their requests through the road that `roadOf` returns. Some also read the newest search straight
 * from the sandbox's world, so they depend on no other search being begun between the request and
 * the check. Days are given as distances from today, and segments are numbered from 1 in requests
 * and answers.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { day, daysBetween } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { roadOf, type OfferedFlight } from '../../testing/flight-search.ts';
import { namesOf } from '../connections.ts';

const { sandbox, ask, logIn } = await testSandbox();
/**
 * Each call logs in anew and ties the road to that member's token, so two roads in one test can
 * act as two members.
 */
const roadFor = async (name: SampleName, tool?: string) =>
  roadOf(ask, (await logIn(name)).body.access_token, tool);

/**
 * Reads the newest search, whoever began it, and tells one text for each segment, such as 'NV1284
 * F-SA'. A segment without a choice gives undefined.
 */
const chosenSeats = () =>
  sandbox.world.flights.searches.all
    .at(-1)
    ?.segments.map(
      ({ chosen }) => chosen && `${namesOf(chosen.journey)} ${chosen.cabin}-${chosen.entitlement}`,
    );

test('a search holds the flights and seats that were chosen last', async () => {
  const road = await roadFor('ordinary');
  const { search_id: id } = (await road.search({ 'LIS JFK': 20, 'JFK LIS': 25 })).body;
  assert.match(id, /^[a-z0-9]{32}$/);
  const path = `/flights/ticketing/searches/${id}`;

  // While a segment is left, a choice leads on to its selections; the choice for the last one
  // leads to the booking.
  const onward = { redirect: `${path}/segments/2/selections/new` };
  assert.deepEqual((await road.choose(id, 1, 'NV1284')).body, onward);
  assert.deepEqual((await road.choose(id, 2, 'NV1289')).body, { redirect: `${path}/book` });
  // Choosing for the first segment once more drops what was chosen for the second, so the answer
  // leads to segment 2 again and not to the booking.
  assert.deepEqual((await road.choose(id, 1, 'NV1284', 'F-SA')).body, onward);
  assert.deepEqual(chosenSeats(), ['NV1284 F-SA', undefined], 'the way back is chosen again');

  const { flight_cart, search } = await road.look(id, 2);
  assert.equal(flight_cart[1].info.flightDetailsParams.flightNumber, 'NV1284');
  // The cart has an entry for each segment from the start, with an empty `info` until something is
  // chosen.
  assert.deepEqual(flight_cart[2], { departs: 'JFK', arrives: 'LIS', info: {} });
  assert.deepEqual([search.segments[1].flightDate, search.segments[2].flightDate], [day(20), day(25)]);
  await road.choose(id, 2, 'NV1285');
  assert.deepEqual(chosenSeats(), ['NV1284 F-SA', 'NV1285 Y-SA']);

  // None of these can be chosen. NV1286, for one, is sold out on this way and day, as the next
  // test shows. The check after the loop makes sure that a refused choice leaves the earlier ones
  // alone.
  for (const [number, seat] of [
    ['NV1286', 'Y-SA'],
    ['NV1288', 'Y-PS'],
    ['NV1288', 'F-SA'],
    ['NV1', 'Y-SA'],
  ]) {
    assert.ok((await road.choose(id, 1, number, seat)).body.error, `${number} ${seat}`);
  }
  assert.deepEqual(chosenSeats(), ['NV1284 F-SA', 'NV1285 Y-SA']);
});

const numbersOf = (flights: OfferedFlight[]) =>
  flights.map(({ flightDetailsParams }) => flightDetailsParams.flightNumber);

test('flights of every kind are offered', async () => {
  const road = await roadFor('ordinary');
  const flights: OfferedFlight[] = [];
  // Searches one way, 20 days ahead, and adds its flights to those that the checks further down
  // look through. A route id may occur only once within a search, since a choice is made by it.
  const find = async (route: string) => {
    const found = await road.flightsOf((await road.search({ [route]: 20 })).body.search_id);
    assert.equal(new Set(found.map(({ routeId }) => routeId)).size, found.length, route);
    flights.push(...found);
    return found;
  };
  const toNewYork = await find('LIS JFK');
  // Pairs flight numbers with fares, to be looked up by number. The comparison is partial, so
  // further flights on this way do no harm.
  const fares = toNewYork.map(({ economyClass }, index) => [numbersOf(toNewYork)[index], economyClass.fare]);
  assert.partialDeepStrictEqual(Object.fromEntries(fares), {
    NV1284: 62.4,
    NV1288: 0,
    TL402: 48,
    MR77: 39.5,
  });
  // Sold out flights are looked for at the end: NV1286 leaves at 11:30, before NV1288 at 16:20,
  // and still comes last.
  const soldOut = toNewYork.at(-1);
  assert.equal(soldOut?.flightDetailsParams.flightNumber, 'NV1286');
  assert.partialDeepStrictEqual(soldOut, {
    labels: { soldOut: true },
    economyClass: { available: 'N', ps: 'N', sa: 'N' },
  });
  // A partial comparison passes over what it does not list, so the missing first class needs its
  // own check.
  assert.equal(soldOut.firstClass, undefined);
  assert.equal((await find('JFK MIA')).length, 300);
  await find('JFK DEN');
  await find('LIS SYD');

  // Gathers the different values that a question has over the flights of all four ways. A kind of
  // flight has to turn up on only one of them.
  const kinds = (kindOf: (flight: OfferedFlight) => unknown) => new Set(flights.map(kindOf));
  const days = ({ segments }: OfferedFlight) =>
    daysBetween(segments[0].departureDate, segments.at(-1)?.arrivalDate ?? '');
  // Sets are compared without regard to order: some journeys arrive on the day they leave, some
  // one day later and some two, and none take longer by the calendar.
  assert.deepEqual(kinds(days), new Set([0, 1, 2]));
  assert.ok(kinds(({ segments }) => segments.length).has(4));
  assert.ok(kinds(({ segments }) => new Set(segments.map(({ airlineCode }) => airlineCode)).size).has(2));
  assert.ok(kinds(({ economyClass }) => economyClass.fare).has('N/A'));
  assert.equal(kinds(({ flightDetailsParams }) => typeof flightDetailsParams.totTravelTime).size, 2);
  // Two values mean that both answers occur: some flights have no first class although they are
  // not sold out, and others do not fit that.
  assert.equal(kinds(({ firstClass, labels }) => !firstClass && !labels.soldOut).size, 2);
});

/** Minutes after midnight. */
const leavesAt = ({ segments: [{ departureTime, departureMeridian }] }: OfferedFlight) => {
  const [hours, minutes] = departureTime.split(':').map(Number);
  // 12 counts as 0 before the half day is added: 12:30 PM gives 60 * (0 + 12) + 30 = 750, and
  // 12:30 AM gives 30.
  return 60 * ((hours % 12) + (departureMeridian === 'PM' ? 12 : 0)) + minutes;
};
const waitsOf = ({ segments }: OfferedFlight) =>
  segments.slice(0, -1).map(({ layoverTime }) => {
    // '2h 05m' becomes 125. A text of another form gives NaN, which fails every comparison, so it
    // cannot pass for a long wait. The last segment is left out, as nothing follows it.
    const [, hours, minutes] = /^(\d+)h (\d+)m$/.exec(layoverTime) ?? [];
    return 60 * Number(hours) + Number(minutes);
  });

test('what a member asks for decides which flights there are', async () => {
  const road = await roadFor('ordinary');
  // Each wish comes with the test that its flights must pass. The window from 12:00 to 17:59 is
  // 720 to 1079 minutes after midnight, both included.
  for (const [wishes, fits] of [
    [{ only_nonstop_flights: '1' }, ({ segments }) => segments.length === 1],
    [{ minimum_connection_time: '02:00' }, (flight) => waitsOf(flight).every((minutes) => minutes >= 120)],
    [{ window: '1200|1759' }, (flight) => leavesAt(flight) >= 720 && leavesAt(flight) <= 1079],
    [
      { transporting_airline: ['TL', 'HA'] },
      ({ segments }) => segments.every(({ airlineCode }) => ['TL', 'HA'].includes(airlineCode)),
    ],
  ] as [object, (flight: OfferedFlight) => boolean][]) {
    const all = await road.flightsOf((await road.search({ 'LIS JFK': 20 })).body.search_id);
    const found = await road.flightsOf((await road.search({ 'LIS JFK': 20 }, { ...wishes })).body.search_id);
    assert.ok(found.length && found.every(fits), JSON.stringify(wishes));
    // Without the wish, at least one flight must not fit. Otherwise a wish that is ignored would
    // pass unnoticed.
    assert.ok(!all.every(fits), JSON.stringify(wishes));
  }
});

test('one goes from day to day, and the way back never comes before the way there', async () => {
  const road = await roadFor('ordinary');
  const { search_id: id } = (await road.search({ 'LIS JFK': 20, 'JFK LIS': 21 })).body;
  const dates = () => sandbox.world.flights.searches.all.at(-1)?.segments.map(({ day }) => day);
  // The rows build on each other, starting from days 20 and 21, so their order matters. Moving the
  // first segment to 21 leaves the second, as both may share a day; moving it to 22 pushes the
  // second to 23. Going back to 0 does not pull the second along. One can go to days 0 to 90,
  // though a push may reach 91, and a refused move changes nothing.
  for (const [segment, inDays, status, expected] of [
    [1, 21, 200, [21, 21]],
    [1, 22, 200, [22, 23]],
    [1, 90, 200, [90, 91]],
    [1, 91, 422, [90, 91]],
    [1, 0, 200, [0, 91]],
    [1, -1, 422, [0, 91]],
    [2, 90, 200, [0, 90]],
    [2, 91, 422, [0, 90]],
  ] as const) {
    const label = `segment ${segment}, day ${inDays}`;
    assert.equal((await road.goTo(id, segment, inDays)).status, status, label);
    assert.deepEqual(dates(), expected.map(day), label);
  }
  const [{ segments }] = (await road.flightsOf(id, 2)).slice(0, 1);
  assert.equal(segments[0].departureDate, day(90));
});

test('a search that has run out, or belongs to others, leads to a new one', async () => {
  const [road, other] = [await roadFor('ordinary'), await roadFor('partner')];
  const { search_id: id } = (await road.search({ 'LIS JFK': 20 })).body;
  const lost = { redirect: '/flights/ticketing/searches/new' };
  assert.deepEqual(await other.look(id), lost);
  // Taken while the search still runs, because a choice needs a route id and the flights cannot be
  // had afterwards.
  const [{ routeId }] = await road.flightsOf(id);

  // With `manual`, fetch does not follow a redirect in the answer.
  await fetch(`${sandbox.url}/sandbox/expire-flight-searches`, { method: 'POST', redirect: 'manual' });
  assert.deepEqual(await road.look(id), lost);
  assert.deepEqual((await road.goTo(id, 1, 21)).body, lost);
  const token = (await logIn('ordinary')).body.access_token;
  // Sent without the road, with a route id that was valid before, so that only the end of the
  // search can turn the choice away.
  const body = { entitlement: 'SA', service_class: 'Y', route_id: routeId };
  const path = `/flights/ticketing/searches/${id}/segments/1/selections.json`;
  assert.deepEqual((await ask(`POST ${path}`, { token, body })).body, lost);
});

test('friends, listings and company business have flights too, within their limits', async () => {
  const listing = await roadFor('ofCargoAirline', 'listing');
  const onCargo = { transporting_airline: ['5Y'], passengerId: '9001' };
  const { search_id: listed } = (await listing.search({ 'JFK MIA': 20 }, onCargo)).body;
  const { search } = await listing.look(listed);
  assert.equal(search.segments[1].display.fare, false);
  // On a listing no flight offers a PS seat, and the line before shows that fares are not
  // displayed.
  assert.ok(search.segments[1].flights.every(({ economyClass }: OfferedFlight) => economyClass.ps === 'N'));
  assert.ok(
    (await listing.search({ 'JFK MIA': 20 }, { ...onCargo, transporting_airline: ['UA'] })).body.error,
  );

  const business = await roadFor('onBusiness', 'cobus');
  const { record } = sandbox.world.account.members.sample.onBusiness;
  // On company business the passenger is the employee, and one airline is given as a plain text
  // instead of a list.
  const employee = { passengerId: String(record.account.id), transporting_airline: 'NV' };
  const { search_id: authorized } = (await business.search({ 'LIS JFK': 16, 'JFK LIS': 20 }, employee)).body;
  const page = await business.look(authorized, 2);
  assert.deepEqual([page.days_back, page.days_forward], [3, 3]);
  assert.deepEqual(page.authorization.trips, [{ departureDate: day(16) }, { departureDate: day(20) }]);
  // Three days either way are allowed around the authorized trip: from day 20 one can go to 23,
  // but not to 24.
  assert.equal((await business.goTo(authorized, 2, 23)).status, 200);
  assert.equal((await business.goTo(authorized, 2, 24)).status, 422);
  assert.ok((await business.search({ 'LIS MIA': 16 }, employee)).body.error, 'not authorized');

  const friend = await roadFor('friendWithFlights');
  const { member } = sandbox.world.account.members.sample.friendWithFlights.record;
  // An invited search needs both the member who invites and a passenger who fits. The checks below
  // leave out the first, then change the second, and each time the search is refused.
  const invited = { passengerId: '8001', invited_traveler_id: member.member_id };
  assert.ok((await friend.search({ 'LIS JFK': 20 }, invited)).body.search_id);
  assert.ok((await friend.search({ 'LIS JFK': 20 }, { passengerId: '8001' })).body.error, 'not invited');
  assert.ok((await friend.search({ 'LIS JFK': 20 }, { ...invited, passengerId: '8002' })).body.error);
  assert.ok((await (await roadFor('friend')).search({ 'LIS JFK': 20 })).body.error, 'no tools');
});

test('programs name their discounts', async () => {
  const road = await roadFor('ordinary');
  for (const [allotment_program, isConfirmedDiscount, PS] of [
    [1, false, false],
    [4, true, 'CONFIRMED DISCOUNT K FARE PROGRAM'],
  ]) {
    const wishes = { allotment_program, is_confirmed_discount: isConfirmedDiscount };
    // Program 1 gives no name for PS but false, while program 4 gives the text of its discount.
    // Both must still label the flight.
    const { search } = await road.look((await road.search({ 'LIS JFK': 20 }, wishes)).body.search_id);
    assert.equal(search.request.isConfirmedDiscount, isConfirmedDiscount);
    assert.equal(search.segments[1].flights[0].discount.PS, PS);
    assert.ok(search.segments[1].flights[0].programLabel);
  }
});
