/*
 * Plays changes of tickets and listings through the routes of a sandbox, and compares the answers
 * with its reservations, free seats and outbox. `owner` logs in the ordinary member and ties the
 * requests to one reservation. `begin` gives the id of a search, which `choose`, `look` and `cart`
 * then need, while `complete` and `drop` name only the reservation.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { airportWith, type Airport } from '../../core/airports.ts';
import { testSandbox } from '../../testing/client.ts';
import { roadOf } from '../../testing/flight-search.ts';
import { findFlight } from '../timetable.ts';

const { sandbox, ask, logIn } = await testSandbox();

/**
 * "/flights/ticketing/searches/12/segments/1" splits into an empty text, "flights", "ticketing",
 * "searches" and "12", so the id has index 4.
 */
const searchIn = ({ redirect }: { redirect: string }) => redirect.split('/')[4];

async function owner(pnr = 'KX7Q2M') {
  const reservation = sandbox.world.flights.reservations.all.find((each) => each.pnr === pnr)!;
  const ticket = `/profile/reservations/flights/ticketing/${reservation.id}`;
  const token = (await logIn('ordinary')).body.access_token;
  const road = roadOf(ask, token);
  return {
    ...road,
    token,
    reservation,
    begin: async () =>
      searchIn((await ask(`POST ${ticket}/pnr/${pnr}/start_edit.json`, { token, body: {} })).body),
    // Undefined if the change begins after all. Another code than the reservation's first can be
    // given.
    refusal: async (code = pnr): Promise<string> =>
      (await ask(`POST ${ticket}/pnr/${code}/start_edit.json`, { token, body: {} })).body.error,
    complete: () => ask(`PATCH ${ticket}.json`, { token, body: {} }),
    drop: () => ask(`POST ${ticket}/cancel_edit.json`, { token, body: {} }),
    // The flight numbers in the cart, in the order of the segments.
    cart: async (search: string) =>
      Object.values((await road.look(search)).flight_cart).map(
        (entry) =>
          (entry as { info: { flightDetailsParams: { flightNumber: string } } }).info.flightDetailsParams
            .flightNumber,
      ),
  };
}

test('a ticket gets the flights that were chosen last, once', async () => {
  const { begin, cart, choose, complete, look } = await owner();
  const search = await begin();
  const { request } = (await look(search)).search;
  // A ticket has the type "modify" but not the flag `modify`. For a listing it is the other way
  // round, as the last test shows.
  assert.deepEqual([request.type, request.modify, request.itinerary_id], ['modify', false, '70001']);
  assert.deepEqual(await cart(search), ['NV1284', 'NV1285']);

  const redirect = (segment: number) => ({
    redirect: `/flights/ticketing/searches/${search}/segments/${segment}/selections/new`,
  });
  // The way back is chosen twice, and the second choice puts NV1285 back. Only the way out differs
  // in the end.
  assert.deepEqual((await choose(search, 2, 'NV1289')).body, redirect(2));
  await choose(search, 2, 'NV1285');
  assert.deepEqual((await choose(search, 1, 'NV1288')).body, redirect(1));
  assert.deepEqual(await cart(search), ['NV1288', 'NV1285']);

  const { seats } = sandbox.world.flights;
  const [{ journey }] = sandbox.world.flights.reservations.all[0].flights;
  const other = findFlight('NV', '1288', journey[0].departure.day, airportWith('LIS') as Airport);
  // Free economy seats on the old and the new flight of the way out.
  const free = () => [journey[0], other ?? assert.fail()].map((flight) => seats.free(flight, 'Y'));
  assert.deepEqual(free(), [42, 118]);
  const mails = sandbox.outbox.length;
  assert.equal((await complete()).status, 200);
  // The first `complete` has ended the search, so the second finds none. That is also why only one
  // mail goes out below.
  assert.match((await complete()).body.error, /ModifyError$/, 'nothing is left to change');
  // One passenger moves: 42 + 1 on the flight that was left, 118 - 1 on the new one.
  assert.deepEqual(free(), [43, 117]);
  assert.equal(sandbox.outbox.length, mails + 1);
  assert.match(sandbox.outbox.at(-1)?.text ?? '', /NV1288 from Lisbon .+; NV1285 from New York /);
  // A new change starts from the flights that the last one has booked.
  assert.deepEqual(await cart(await begin()), ['NV1288', 'NV1285']);
});

test('a change that is dropped, or begun again, leaves the ticket as it was', async () => {
  const { begin, cart, choose, complete, drop, goTo, look } = await owner();
  const first = await begin();
  await choose(first, 1, 'NV1288');
  await drop();
  assert.match((await complete()).body.error, /ModifyError$/);
  const second = await begin();
  assert.deepEqual(await cart(second), ['NV1284', 'NV1285']);

  // Only a choice alters the cart. The days that are shown matter for the choice that follows.
  await goTo(second, 1, 60);
  assert.deepEqual(await cart(second), ['NV1284', 'NV1285'], 'to look at other days changes nothing');
  await choose(second, 1, 'NV1288');
  // NV1288 is now chosen for a day long after NV1285 flies back. The refusal leaves the search as
  // it is.
  assert.match((await complete()).body.error, /ModifyWrongOrder$/, 'there after the way back');
  // Ends the second search, so looking at that one leads to a new search.
  const third = await begin();
  assert.deepEqual(await look(second), { redirect: '/flights/ticketing/searches/new' });
  assert.deepEqual(await cart(third), ['NV1284', 'NV1285']);
});

test('only the flights under one code change, and whoever was refunded stays at home', async () => {
  const { begin, cart, refusal } = await owner('BD2K9R');
  assert.deepEqual(await cart(await begin()), ['NV1310']);
  // Both codes belong to one reservation, and the first could be changed. So it is the tickets
  // under this code that are refused, not the whole trip.
  assert.match(await refusal('ZN5C3V'), /Only the airline/);

  const forThree = await owner('HV6M2P');
  const { reservation } = forThree;
  const free = ({ flights: [{ journey }] }: typeof reservation) =>
    sandbox.world.flights.seats.free(journey[0], 'Y');
  // A shallow copy is enough to keep the old flights, because `complete` gives the reservation a
  // new list and doesn't alter the old one.
  const before = { ...reservation };
  const left = free(before);
  await forThree.choose(await forThree.begin(), 1, 'NV1284');
  assert.equal((await forThree.complete()).status, 200);
  // Two seats come back, as the refunded passenger held none any more.
  assert.deepEqual([free(before), free(reservation)], [left + 2, 40]);
  // Refunds outlast the change, on the way that got a new flight and on the one that kept its own.
  assert.deepEqual(reservation.refunded, ['1-1 3', '2-1 3']);
});

test('flights that are flown, or the business of their airline, cannot be changed', async () => {
  // A change that begins has no error in its answer, and `assert.ok` then fails with the code as
  // its message.
  for (const pnr of ['DK3Y7W', 'FP8S4J', 'GX5R2C']) assert.ok(await (await owner(pnr)).refusal(), pnr);
});

test('a listing is made anew: nothing is chosen yet, and it is booked in the end', async () => {
  const { token } = await owner();
  const query = 'listing_id=71001&listing_hash=false&commit=modify';
  const edit = async () =>
    searchIn((await ask(`GET /flights/listing/bookings/71001/edit.json?${query}`, { token })).body);
  const road = roadOf(ask, token, 'listing');
  const id = await edit();
  const { search, flight_cart } = await road.look(id);
  assert.deepEqual([search.request.type, search.request.modify], ['', true]);
  // The airports are taken over from the listing, but not its flight.
  assert.deepEqual(flight_cart, { 1: { departs: 'LIS', arrives: 'MIA', info: {} } });
  const { redirect } = (await road.choose(id, 1, 'NV1266')).body;
  // A changed ticket leads to `selections/new` after a choice, a listing straight to its booking.
  assert.equal(redirect, `/flights/listing/searches/${id}/book`);
  // Each edit begins another search.
  assert.notEqual(await edit(), id);
});
