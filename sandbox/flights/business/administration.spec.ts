/*
 * Plays an administrator who sends employees on business trips, and checks through the API what
 * becomes of the authorizations. administrationOf logs in and bundles the steps: find the page for
 * an employee, create an authorization, open it. waitingFor then looks from the employee's side at
 * what is pending. The tests share one sandbox, so authorizations of earlier tests are still there
 * in later ones, and counts depend on the order of the tests.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { day } from '../../core/days.ts';
import { testSandbox } from '../../testing/client.ts';
import { ticketsFor } from '../../testing/flight-booking.ts';
import { roadOf } from '../../testing/flight-search.ts';
import { employeesToSend } from './employees.ts';

const { sandbox, ask, logIn } = await testSandbox();

/** An administrator at work, up to the answer of the API. */
async function administrationOf(name: SampleName) {
  const { access_token: token, account } = (await logIn(name)).body;
  const get = async (path: string, query: Record<string, string>) =>
    (await ask(`GET /api/v1/cobus/admin/${path}?${new URLSearchParams(query)}`, { token })).body;

  // Takes the same path as the routes expect: the employee first, which also stores the reason,
  // then the page. Who lacks a first name or an e-mail address is asked for by number. Gives
  // undefined if the employee is not found.
  async function pageFor(employeeNumber: string, reasonForTravelCode = 'PSCB') {
    const query = {
      transportingAirlineCode: account.airlineCode,
      employeeAirlineCode: account.airlineCode,
      employeeNumber,
      reasonForTravelCode,
    };
    const { employee } = await get('employee', query);
    if (!employee) return undefined;
    const { email, passengerType: title, dateOfHire, noValidatedEmployee } = employee;
    return noValidatedEmployee
      ? get('autho-no-validated-employee', query)
      : get('authorization', { email, title, dateOfHire });
  }

  /** From Lisbon to New York. */
  const create = async (employeeNumber: string, changes = {}) => {
    // Only for employees that can be found: for others pageFor gives undefined, and this line
    // throws.
    const { employee, config } = await pageFor(employeeNumber);
    // A valid request, filled from the page where the page decides. The changes are spread last,
    // so a test can spoil a single field and keep the rest valid.
    const body = {
      adminUsername: account.employeeNumber,
      departureAirportCode: ['LIS'],
      arrivalAirportCode: ['JFK'],
      boardingPriority: 'PS2',
      bookingClass: 'Y',
      bookingWindows: ['30', '30'],
      dates: [day(40)],
      email: employee.email,
      employeeId: employee.passengerId,
      employeeNumber: employee.employeeNumber,
      entitlement: 'PS',
      fare: config.fare.selected === 'Y',
      fareAmount: config.fareAmount.selected || '0.00',
      nonStop: 0,
      passengers: [{ passengerType: 'EM', passengerId: employee.passengerId, selected: true }],
      reasonForTravelCode: 'PSCB',
      taxes: config.taxes.selected,
      transportingAirlineCode: account.airlineCode,
      tripType: 'OW',
      innerOrder: config.innerOrder.show ? 'A-17' : '',
      ...changes,
    };
    // Holds a hash on success and an error on refusal; the tests look at whichever they expect.
    return (await ask('POST /api/v1/cobus/authorization', { token, body })).body;
  };

  const open = ({ hash, employee }: { hash: string; employee: { employeeNumber: string } }) =>
    ask('POST /flights/cobus/searches/load_cobus_form_config.json', {
      token,
      body: { employeeAirline: account.airlineCode, userName: employee.employeeNumber, authorization: hash },
    });
  return { token, pageFor, create, open };
}

const numberOf = (name: SampleName) => sandbox.members[name].username;

/**
 * Logs in as the employee, since pending authorizations are told to the one who travels.
 */
async function waitingFor(name: SampleName): Promise<string[]> {
  const { access_token: token } = (await logIn(name)).body;
  const { body } = await ask('GET /api/v1/flights/pending_authorizations.json', { token });
  return body.map(({ ssoKey }: { ssoKey: string }) => ssoKey);
}

test('every employee of the first page gets an authorization, unless there is no e-mail address', async () => {
  const { pageFor, create } = await administrationOf('administersBusiness');
  for (const [name] of employeesToSend) {
    const { hash, error } = await create(numberOf(name));
    if (name === 'noEmail') assert.ok(!hash);
    else assert.ok((await waitingFor(name)).includes(hash), `${name}: ${error?.messageDescription}`);
  }
  // The lookup answers an unknown number with an empty object, which pageFor turns into undefined.
  assert.equal(await pageFor('9999'), undefined);
  // The spaces show that the number is trimmed, and "MOVE" that the reason of the lookup reaches
  // the page instead of the default.
  const { config } = await pageFor(` ${numberOf('onBusiness')} `, 'MOVE');
  assert.equal(config.searchOption.travelReasonOptions[0].key, 'MOVE');
});

test('an authorization is refused with the reason', async () => {
  const { create } = await administrationOf('administersBusiness');
  const stranger = { passengerType: 'EM', passengerId: '4001', selected: true };
  // Valid as it stands, there on day 4 and back on day 8. The rows below break one thing each: a
  // return on day 3, or two flights on a one-way trip.
  const bothWays = {
    tripType: 'RT',
    departureAirportCode: ['LIS', 'JFK'],
    arrivalAirportCode: ['JFK', 'LIS'],
    dates: [day(4), day(8)],
  };
  const refusals: [SampleName, object, RegExp][] = [
    ['onBusiness', { dates: [day(-1)] }, /days/],
    ['onBusiness', { ...bothWays, dates: [day(4), day(3)] }, /days/],
    ['onBusiness', { ...bothWays, tripType: 'OW' }, /flights/],
    ['onBusiness', { bookingClass: 'F' }, /priority/],
    ['onBusiness', { bookingClass: 'W' }, /priority/],
    ['onBusiness', { entitlement: 'SA' }, /priority/],
    ['onBusiness', { passengers: [stranger] }, /passengers/],
    ['onBusiness', { passengers: [] }, /passengers/],
    ['onBusiness', { employeeId: '4001' }, /employee/],
    ['notEnrolled', { fareAmount: '0.00' }, /fare/],
    ['notEnrolled', { innerOrder: ' ' }, /inner order/],
  ];
  for (const [name, changes, reason] of refusals) {
    const { error } = await create(numberOf(name), changes);
    // Without an error the empty string is matched, which fits none of the patterns, so a request
    // that is wrongly accepted fails here. The changes are the message, to tell which row it was.
    assert.match(error?.messageDescription ?? '', reason, JSON.stringify(changes));
  }
  // Refused requests must leave nothing behind. The count includes what was waiting before this
  // test.
  assert.equal((await waitingFor('onBusiness')).length, 3);
});

test('who is fixed to themselves sends nobody else', async () => {
  const { pageFor, create } = await administrationOf('administersSelf');
  assert.equal(await pageFor(numberOf('onBusiness')), undefined);
  const { hash } = await create(numberOf('administersSelf'));
  // Compares the whole list, so the new authorization has to be the only one waiting.
  assert.deepEqual(await waitingFor('administersSelf'), [hash]);
});

test('of several authorizations for a trip a booking uses up the one that was opened last', async () => {
  const { token, pageFor, create, open } = await administrationOf('administersBusiness');
  const { employee, elegibleTravelers } = await pageFor(numberOf('onBusiness'));
  // The employee and one companion. The same two are used for the authorizations, the search and
  // the tickets, so that all three authorizations fit the trip.
  const passengers = [employee, elegibleTravelers[0]].map(({ passengerType, passengerId }) => ({
    passengerType,
    passengerId,
    selected: true,
  }));
  const created: string[] = [];
  for (let count = 0; count < 3; count++) {
    const answer = await create(numberOf('onBusiness'), { passengers });
    // Each is opened right after it is created, so after the loop the third is the one opened
    // last.
    const { body } = await open(answer);
    assert.deepEqual(
      body.passengersInfo,
      passengers.map(({ passengerId, passengerType }) => ({ passengerId, passengerType })),
    );
    created.push(answer.hash);
  }
  // Keeps only the keys of this test, because others may still wait from the tests before.
  const left = async () => (await waitingFor('onBusiness')).filter((key) => created.includes(key));

  /** Chooses a flight, and waits with the booking. */
  async function checkout(token: string, flight: string) {
    const road = roadOf(ask, token, 'cobus');
    const wishes = { passengers, transporting_airline: 'NV' };
    const { search_id } = (await road.search({ 'LIS JFK': 40 }, wishes)).body;
    const { redirect } = (await road.choose(search_id, 1, flight, 'Y-PS')).body;
    const { locals } = (await ask(`GET ${redirect}.json`, { token })).body;
    // Returning a function separates reaching the checkout from booking, so two checkouts can be
    // open at the same time.
    return async () => (await ask(`POST ${redirect}.json`, { token, body: ticketsFor(locals) })).body;
  }
  // The inner await reaches the checkout, the outer one books. This uses up the third
  // authorization and leaves the first two.
  assert.ok((await (await checkout(token, 'NV1284'))()).redirect);
  assert.deepEqual(await left(), created.slice(0, 2));

  const { access_token, account } = (await logIn('onBusiness')).body;
  const body = {
    toolKey: 'cobus',
    employeeNumber: account.employeeNumber,
    employeeAirline: account.airlineCode,
    authorization: created[1],
  };
  // The employee opens the second one, so that it becomes the last opened for them while the first
  // is still waiting.
  await ask('POST /api/v1/flights/cobus_form_config.json', { token: access_token, body });
  // Both checkouts are reached before either books, so both start out from the same authorization.
  // Once the first booking has used it, the other is refused, although it is for a different
  // flight.
  const [book, bookAgain] = [await checkout(access_token, 'NV1288'), await checkout(access_token, 'NV1290')];
  assert.ok((await book()).redirect);
  assert.equal((await bookAgain()).error, 'DuplicateBooking');
  // The refused booking must not fall back on the first authorization, which is still waiting.
  assert.deepEqual(await left(), created.slice(0, 1));
});
