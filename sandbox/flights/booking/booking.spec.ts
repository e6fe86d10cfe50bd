/*
 * Tests booking from the chosen flights to the mail, the reservation pages, changes and
 * cancellation, through requests to one sandbox that all tests here share. A test logs in,
 * searches, chooses a flight for each segment and gets a checkout, whose book posts a complete
 * body with the test's changes laid over it. State outlives a test unless it is reset, so flights,
 * days and members are picked to keep bookings from meeting as duplicates.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { day } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { listingFor, ticketsFor } from '../../testing/flight-booking.ts';
import { roadOf } from '../../testing/flight-search.ts';
import { passesLeft } from '../benefits.ts';

const { sandbox, ask, logIn } = await testSandbox();

interface Trip {
  as?: SampleName;
  tool?: string;
  /** By the flight that is chosen: `{ NV1284: { 'LIS JFK': 20 } }`. */
  flights?: Record<string, Record<string, number>>;
  /**
   * Handed on with the choice of each flight, so one value holds for the whole trip.
   */
  seat?: string;
  /**
   * Laid over the usual wishes of the search, so a passengerId given here would replace the
   * member's own.
   */
  wishes?: object;
}

/** The checkout of a search whose flights are chosen. */
async function checkoutOf(token: string, tool: string, search: string) {
  const path = `/flights/${tool}/searches/${search}`;
  // Asks anew at each call, whereas locals stays as it was when the checkout was made.
  const page = async () => (await ask(`GET ${path}/book.json`, { token })).body;
  const { locals } = await page();
  return {
    token,
    locals,
    page,
    // The change replaces whole top-level fields: a new pay drops the usual card entirely, so
    // tests that alter one detail spread the usual value first.
    book: async (change: object = {}) => {
      const usual = (tool === 'listing' ? listingFor : ticketsFor)(locals);
      return (await ask(`POST ${path}/book.json`, { token, body: { ...usual, ...change } })).body;
    },
    apply: (allotment: string) =>
      ask(`POST ${path}/segments/apply_allotment.json`, { token, body: { allotment } }),
  };
}

async function checkout({ as = 'ordinary', tool = 'ticketing', flights, seat, wishes }: Trip = {}) {
  const { access_token: token, account } = (await logIn(as)).body;
  const road = roadOf(ask, token, tool);
  const chosen = Object.entries(flights ?? { NV1284: { 'LIS JFK': 20 } });
  // Merges the ways into one trip: NV1284 with 'LIS JFK' at 30 and NV1289 with 'JFK LIS' at 35
  // become { 'LIS JFK': 30, 'JFK LIS': 35 }. The same way given twice would count once.
  const trip = Object.assign({}, ...chosen.map(([, way]) => way));
  const { search_id } = (await road.search(trip, { passengerId: String(account.id), ...wishes })).body;
  // Segments count from 1 and follow the order in which the flights were given. Each choice is
  // awaited before the next one is made.
  for (const [index, [number]] of chosen.entries()) await road.choose(search_id, index + 1, number, seat);
  return checkoutOf(token, tool, search_id);
}

/** "/flights/listing/bookings/72001" */
const idIn = ({ redirect }: { redirect: string }) => redirect.split('/')[4];
/**
 * The part before the @ names the outcome. This is a change for book, which leaves the rest of the
 * usual body alone.
 */
const outcome = (name: string) => ({ copy_confirmation_email: `${name}@outcome.example` });

test('the address for the copy chooses what becomes of each try', async () => {
  const { book } = await checkout();
  // Two errors joined by a dot are used up one per try, so the third try with the same address
  // goes through.
  const twice = outcome('CCExp.AmtExceeded');
  assert.deepEqual(await book(twice), { error: 'CCExp' });
  assert.deepEqual(await book(twice), { error: 'AmtExceeded' });
  assert.match((await book(twice)).redirect, /^\/flights\/ticketing\/bookings\/\d+$/);

  // The last column is how many reservations the try adds: gateway and empty hide a booking that
  // was made, while expired ends the search before one is.
  for (const [name, answer, booked] of [
    ['gateway', /504 Gateway Time/, 1],
    ['empty', /^{}$/, 1],
    ['expired', /searches\/new/, 0],
  ] as const) {
    // Without this, the second round would book the same member on the same flight again and meet
    // DuplicateBooking. The count is taken after it for the same reason.
    sandbox.reset();
    const { length } = sandbox.world.flights.reservations.all;
    const body = await (await checkout()).book(outcome(name));
    assert.match(typeof body === 'string' ? body : JSON.stringify(body), answer);
    assert.equal(sandbox.world.flights.reservations.all.length, length + booked);
  }
  // The expired round booked nothing after its reset, so the usual flight can be booked here
  // without another one.
  const lost = await checkout();
  await assert.rejects(lost.book(outcome('lost')));
  // The client saw only a broken connection, but the search already carries its booking.
  assert.deepEqual(await lost.book(), { error: 'DuplicateBooking' });
  assert.deepEqual(await lost.page(), { error: 'These flights are booked already.', redirect: 'back' });
});

test('tickets take seats and passes, are watched, and a mail says all of it', async () => {
  const { flights, watchlist, account } = sandbox.world;
  const trip = { NV1284: { 'LIS JFK': 30 }, NV1289: { 'JFK LIS': 35 } };
  const wishes = { passengers: [{ passengerId: '4001' }, { passengerId: '8001' }] };
  const { apply, book, page, token } = await checkout({ flights: trip, wishes });
  await apply('1');
  // Read again because the body is built from the locals, and those of the checkout date from
  // before the allotment was applied.
  const { locals } = await page();
  const { passengers, ...others } = ticketsFor(locals);
  const { legs } = locals.page_info.flightInfo;
  // Takes the flight object itself out of the search, since the seats are looked up by flight and
  // cabin.
  const [{ flight }] = flights.searches.all[0].choices.map(({ journey: [flight] }) => ({ flight }));
  const free = flights.seats.free(flight, 'Y');
  const watched = () => watchlist.flights.of(account.members.sample.ordinary).length;
  // Counted before booking, as the member may be watching flights already and only the difference
  // matters.
  const before = watched();

  // Only passenger 1 is insured, from day 30 to day 36, which spans both flights (days 30 and 35).
  // The mail must therefore name Lena alone in its insurance line.
  const booked = await book({
    ...others,
    passengers: { ...passengers, 1: { ...passengers[1], insuranced: '1' } },
    insurance_included: true,
    insurance: { date_from: day(30), date_to: day(36) },
    copy_confirmation_email: 'copy@post.example',
    add_flight_to_watchlist_checkbox: 'on',
    watchlist: {
      email: 'trip@post.example',
      phone_country_code: '1',
      phone: '',
      watchlist_notification_type_ids: [9],
      flights: legs.flatMap(({ flights }: { flights: object[] }) =>
        flights.map((each) => JSON.stringify(each)),
      ),
    },
  });
  // Adds up in whole cents, rounding each amount first, so that decimal fractions leave no stray
  // cent. The sum starts at 2450, the 24.50 of the insurance.
  const cents = Object.values<string>(locals.page_info.fares).reduce(
    (sum, amount) => sum + Math.round(100 * Number(amount)),
    2450,
  );
  // The copy is sent before the mail to the booking's own address, so the last two in the outbox
  // come in this order.
  const [copy, mail] = sandbox.outbox.slice(-2);
  assert.deepEqual([copy.to, mail.to], ['copy@post.example', 'trip@post.example']);
  assert.deepEqual(mail.text.split('\n'), [
    `NV1284 from Lisbon to New York on ${day(30)} at 10:45 AM, Economy`,
    `NV1289 from New York to Lisbon on ${day(35)} at 9:15 PM, Economy`,
    'Inês Moreau, born on 1990-02-03',
    'Lena Moreau, born on 1992-06-11',
    `Total: ${(cents / 100).toFixed(2)} USD (the card that ends in 1111)`,
    `Insurance: 24.50 USD for Lena Moreau, ${day(30)} to ${day(36)}`,
    'Allotment: Annual Passes, 4 used',
  ]);
  // One seat for each of the two passengers on this flight.
  assert.equal(flights.seats.free(flight, 'Y'), free - 2);
  assert.equal(watched(), before + 2);
  assert.equal(passesLeft(flights.benefits.of(account.members.sample.ordinary).programs[0]), 2);

  const reservation = `/profile/reservations/flights/ticketing/${idIn(booked)}.json`;
  const { pnrDetails } = (await ask(`GET ${reservation}`, { token })).body;
  // The details are keyed by a pnr that the test does not know, so it takes the first value.
  const [segments] =
    Object.values<{ flightNumber: string; passengers: { firstname: string; price: string }[] }[]>(pnrDetails);
  const told = segments.map(({ flightNumber, passengers }) => [
    flightNumber,
    ...passengers.map(({ firstname }) => firstname),
  ]);
  assert.deepEqual(told, [
    ['1284', 'Inês', 'Lena'],
    ['1289', 'Inês', 'Lena'],
  ]);
  const prices = segments.flatMap(({ passengers }) => passengers.map(({ price }) => 100 * Number(price)));
  assert.equal(Math.round(prices.reduce((sum, price) => sum + price)), cents - 2450);
  assert.deepEqual(await (await checkout({ flights: trip, wishes })).book(), { error: 'DuplicateBooking' });
});

/**
 * Keeps the parts as strings, zeros included, as a form would send them.
 */
const born = (date: string) => {
  const [year, month, day] = date.split('-');
  return { birthDate: { year, month, day } };
};

test('tickets are refused with the reason', async () => {
  const { locals, book } = await checkout();
  const { pay, passengers } = ticketsFor(locals);
  // Both helpers spread the usual values, so each case is wrong in one respect and meets the
  // intended refusal.
  const paying = (change: object) => ({ pay: { ...pay, ...change } });
  const telling = (change: object) => ({ passengers: { 0: { ...passengers[0], ...change } } });
  // The expected error is the key, so each can stand here once. A refused try leaves the search
  // unbooked, which lets one checkout serve all cases. Of the two birth dates, day(1) lies in the
  // future, and day(-300) makes the only passenger less than a year old.
  for (const [error, change] of Object.entries({
    CCExp: paying({ year: '2020' }),
    InvalidCCNum: paying({ cc_number: '4111111111111112' }),
    CreditCardWrong: paying({ cc_type: 'mc' }),
    InvalidCCType: paying({ cc_type: 'diners', cc_number: '30569309025904' }),
    InvalidCCCode: paying({ security_code: '84' }),
    ZipCodeWrong: paying({ zip: '2110' }),
    AddressTooLong: paying({ address: { 1: 'A very, very long name of a street' } }),
    InvalidBillingAddress: paying({ city: '' }),
    NumberInParty: { passengers: {} },
    NameMismatch: telling({ firstName: 'Ines' }),
    DateOfBirthRequired: telling(born(day(1))),
    InfantTravelingAlone: telling(born(day(-300))),
    MissingInformationError: telling({ gender: '' }),
    AllotmentsError: { allotmentSelected: '1-A' },
    InsuranceError: { insurance_included: true, insurance: { date_from: day(20), date_to: day(21) } },
    IncorrectLengthPhoneNumber: { confirmationPhone: { country: '1', area: '', number: '' } },
  })) {
    assert.deepEqual(await book(change), { error });
  }
  // Replaces pay whole, so no card field is left beside the cash. The search is still open after
  // all the refusals above.
  assert.ok((await book({ pay: { cash: true } })).redirect);
  assert.match(sandbox.outbox.at(-1)?.text ?? '', /62\.40 USD \(cash\)/);
});

test('nobody flies without a name', async () => {
  const { account } = sandbox.world.account.members.sample.ordinary.record;
  const { firstName } = account;
  // Emptied before the checkout, so that the search and the usual body are both made without a
  // first name.
  account.firstName = '';
  const { book } = await checkout();
  assert.deepEqual(await book(), { error: 'NameMismatch' });
  // Put back because later tests log in as the same member of the shared sandbox.
  account.firstName = firstName;
});

test('buddies need passes, and passports where the airline wants to see them', async () => {
  const buddy = (first_name: string) => ({ first_name, last_name: 'Wieliczko', relationshipId: 10 });
  const wishes = { special_passengers: [buddy('Tomasz')] };
  const { locals, book } = await checkout({ flights: { NV954: { 'JFK LHR': 20 } }, wishes });
  const { passengers } = ticketsFor(locals);
  // The names are in capitals while the buddy is 'Tomasz Wieliczko', and the booking below still
  // goes through, so case must not matter.
  const passport = {
    passportFirstName: 'TOMASZ',
    passportLastName: 'WIELICZKO',
    passportBirthCountryCode: 'PL',
    passportIssuanceDate: '2022-05-01',
    internationalPassportNumber: 'EA-1234567',
    passportExpiryDate: `${day(2000)}T00:00:00`,
    passportCountryCode: 'PL',
    passportIssuanceCountryCode: 'PL',
  };
  // Passenger 1 is the buddy; passenger 0, the employee, stays as usual.
  const showing = (change: object) => ({
    passengers: { ...passengers, 1: { ...passengers[1], ...passport, ...change } },
  });
  assert.deepEqual(await book(), { error: 'PassportError' });
  // The flight leaves on day 20, so a passport that ends on day 19 does not last until then.
  assert.deepEqual(await book(showing({ passportExpiryDate: day(19) })), { error: 'PassportError' });
  assert.ok((await book(showing({}))).redirect);
  const benefits = sandbox.world.flights.benefits.of(sandbox.world.account.members.sample.ordinary);
  assert.equal(benefits.buddyPasses, 5);

  benefits.buddyPasses = 0;
  const other = await checkout({ wishes: { special_passengers: [buddy('Jan')] } });
  assert.deepEqual(await other.book(), { error: 'AllotmentsError' });
  // The passes are still at 0, yet the names are what is refused: they are looked at while the
  // order is built, before checkBookable counts passes.
  const twice = await checkout({ wishes: { special_passengers: [buddy('Jan'), buddy('Jan')] } });
  assert.deepEqual(await twice.book(), { error: 'DuplicatedNames' });
});

test('a listing stands on the list of its flight until it is changed or cancelled', async () => {
  const { book, token } = await checkout({ tool: 'listing' });
  // Counts the member's entries on the lists of both flights, NV1284 first: [1, 0] means listed on
  // NV1284 only.
  const hoping = async () =>
    Promise.all(
      ['NV-1284', 'NV-1288'].map(async (number) => {
        const query = new URLSearchParams({
          aircraftTypes: 'H40',
          arrivals: 'JFK',
          departures: 'LIS',
          flightDates: day(20),
          flightNumbers: number,
        });
        const list = (await ask(`GET /flights/listing/stand_by_lists.json?${query}`, { token })).body;
        const { passengers } = list.flightLists[0];
        // The list is asked for as a page shows it, so own entries are told from others by the
        // date of hire.
        const own = passengers.filter((each: { dateHire: string }) => each.dateHire === '05/02/2016');
        return own.length;
      }),
    );
  const first = idIn(
    await book({ confirmation_email: 'gate@post.example', listingPhoneNumber: '6175550199' }),
  );
  assert.deepEqual(await hoping(), [1, 0]);

  const query = `listing_id=${first}&listing_hash=false&commit=modify`;
  // A function because it is asked twice: first to open the change, then to show that the replaced
  // listing can no longer be edited.
  const edit = () => ask(`GET /flights/listing/bookings/${first}/edit.json?${query}`, { token });
  // The redirect leads to a search here, not a booking, but the id has the same place in the path.
  const search = idIn((await edit()).body);
  await roadOf(ask, token, 'listing').choose(search, 1, 'NV1288');
  const changed = await checkoutOf(token, 'listing', search);
  const { confirmationEmailSentTo, passengers } = changed.locals.page_info;
  // The address and phone given with the first listing must reappear on the page of the change.
  assert.deepEqual([confirmationEmailSentTo, passengers[0].phoneB], ['gate@post.example', '6175550199']);
  const second = idIn(await changed.book());
  // Booking the change removes the old listing, so the member moves from one list to the other
  // instead of standing on both.
  assert.deepEqual(await hoping(), [0, 1]);
  assert.equal((await edit()).status, 404);

  const cancel = () => ask(`DELETE /flights/listing/bookings/${second}.json`, { token });
  assert.ok((await cancel()).body.message);
  // The second try gets a plain text in place of an object with a message.
  assert.equal((await cancel()).body, 'This listing is cancelled already.');
  assert.deepEqual(await hoping(), [0, 0]);
  // A cancelled listing leaves the lists but can still be looked up.
  const { body } = await ask(`GET /profile/reservations/flights/listing/${second}.json`, { token });
  assert.equal(body.pnrDetails.state, 'Cancelled');
});

test('listings are refused with the reason', async () => {
  const { book, locals } = await checkout({ tool: 'listing', flights: { NV963: { 'JFK LHR': 20 } } });
  const [employee] = listingFor(locals).passengersListing;
  // The change comes last, so a case can override the 'P' given here, as the first one does with
  // 'E'.
  const telling = (change: object) => ({ passengersListing: [{ ...employee, ticketType: 'P', ...change }] });
  const eTicketNumber = '0012345678901';
  for (const [error, change] of Object.entries({
    NotEligibleForEticket: telling({ ticketType: 'E', eTicketNumber }),
    ListingToolInvalidTicketNumber: telling({ eTicketNumber: '12345' }),
    MissingInformationError: telling({ eTicketNumber, gender: '' }),
    UserNotFound: { ...telling({ eTicketNumber }), bookedBy: '1002' },
  })) {
    assert.deepEqual(await book(change), { error });
  }
  // The same search goes through once the ticket number is in order, as none of the refusals used
  // it up.
  assert.ok((await book(telling({ eTicketNumber }))).redirect);

  const request = await checkout({ tool: 'listing', flights: { NV961: { 'JFK LHR': 20 } } });
  // The usual body, which was enough to list for NV1284, is not enough on this flight.
  assert.deepEqual(await request.book(), { error: 'MissingInformationError' });
  const known = await checkout({ tool: 'listing', flights: { NV962: { 'JFK LHR': 20 } } });
  const nobody = { birthDate: { '(3i)': '', '(2i)': '', '(1i)': '' }, ticketType: 'E' };
  assert.deepEqual(await known.book(telling(nobody)), { error: 'DateOfBirthRequired' });
});

test('a company pays for its business, which is asked for as a ticket', async () => {
  const flights = { NV1284: { 'LIS JFK': 16 }, NV1289: { 'JFK LIS': 20 } };
  const { book, token } = await checkout({ as: 'onBusiness', tool: 'cobus', flights, seat: 'Y-PS' });
  // The one seat 'Y-PS' was chosen for both flights of this trip.
  const id = idIn(await book());
  assert.match(sandbox.outbox.at(-1)?.text ?? '', /paid by the company/);
  // Booked with the tool cobus, but read under the path for ticketing.
  const trip = (await ask(`GET /profile/reservations/flights/ticketing/${id}.json`, { token })).body;
  // The answer names these two fields differently from the request below, so they are taken out
  // and renamed; the rest goes back as it came.
  const { employeeAirlineCode, employeeNumber, ...authorization } = trip.authorizationInformation;
  assert.equal(authorization.hash, 'lis-jfk-a94d');

  const [pnr] = Object.keys(trip.pnrDetails);
  const body = {
    employee_airline: employeeAirlineCode,
    employee_number: employeeNumber,
    ...authorization,
  };
  const change = `POST /profile/reservations/flights/cobus/${id}/pnr/${pnr}/start_edit.json`;
  // Without the authorization in the body, the change is not even started.
  assert.equal((await ask(change, { token, body: {} })).status, 400);
  const { flight_cart } = await roadOf(ask, token).look(idIn((await ask(change, { token, body })).body));
  assert.equal(flight_cart[1].info.flightDetailsParams.flightNumber, 'NV1284');
});
