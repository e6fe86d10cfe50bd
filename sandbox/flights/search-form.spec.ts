/*
 * Checks the search forms from outside, by logging in as sample members and asking for them over
 * the sandbox's routes. It covers who may travel with whom, which forms are refused, how special
 * members differ from an ordinary one, and which airlines each reason for travel allows. All tests
 * share one sandbox, and the helpers log in anew for each form.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

/**
 * The query has to bring its own question mark.
 */
const formOf = async (name: SampleName, tool: string, query = '') => {
  const { access_token: token } = (await logIn(name)).body;
  return ask(`GET /flights/${tool}/searches/new.json${query}`, { token });
};
const names = (people: { firstName: string }[]) => people.map(({ firstName }) => firstName);

test('an employee flies with the approved family, and is told which of them are children', async () => {
  const { employee, elegibleTravelers } = (await formOf('ordinary', 'ticketing')).body;
  assert.equal(employee.passengerType, 'EM');
  assert.deepEqual(names(elegibleTravelers), ['Lena', 'Mia', 'Theo', 'Rui']);
  assert.deepEqual(names(elegibleTravelers.filter(({ is_child }: { is_child: boolean }) => is_child)), [
    'Theo',
  ]);

  const { relations, listingTravelers } = (await formOf('ordinary', 'listing')).body;
  const ids = relations.map(({ id }: { id: number }) => id);
  // A relationship that the form does not list among `relations` could not be shown by name.
  for (const { relationshipId } of listingTravelers) assert.ok(ids.includes(relationshipId));
});

test('an invited member flies with those whom the employee has named, and only as who was invited', async () => {
  const { access_token: token } = (await logIn('friendWithFlights')).body;
  const { data } = (
    await ask('POST /api/v1/rms_travelers/member_information', {
      token,
      body: { employeeNumber: 'lena@friends.example' },
    })
  ).body;
  // The ids that the form needs come from this answer; the first airline on offer is enough.
  const [{ invitedTravelerId, eligibleId, airline_code }] = data.available_airlines;

  const { body } = await formOf(
    'friendWithFlights',
    'ticketing',
    `?invited_traveler_id=${invitedTravelerId}`,
  );
  assert.deepEqual(names([body.employee, ...body.elegibleTravelers]), ['Inês', 'Lena', 'Theo']);
  // The two answers tell the same id in different types, as a text here and possibly as a number
  // there.
  assert.equal(body.elegibleTravelers[0].passengerId, String(eligibleId));
  assert.equal(body.employee.carrierCode, airline_code);

  // Once without an id and once with one that is not the member's own: the form is not given
  // without a fitting invitation.
  for (const query of ['', '?invited_traveler_id=1']) {
    assert.ok((await formOf('friendWithFlights', 'ticketing', query)).body.error, query);
  }
  assert.ok((await formOf('friendWithFlights', 'listing')).body.error, 'not granted');
  assert.ok((await formOf('ordinary', 'ticketing', '?invited_traveler_id=1')).body.error, 'not invited');
});

test('what is special about sample members shows in their forms', async () => {
  // Reduces a form to four facts, so that members can be compared. The airline's code is taken
  // from the form and used to ask which airlines price in the reservation system.
  const facts = async (name: SampleName) => {
    const { body } = await formOf(name, 'ticketing');
    const { retireeProgram, deactivatePass, carrierCode, is_child } = body.employee;
    assert.equal(is_child, false);
    const { access_token: token } = (await logIn(name)).body;
    const inCrs = (
      await ask(`GET /general/airlines-pricing-in-crs?employeeAirlineCode=${carrierCode}`, { token })
    ).body;
    return {
      mayBook: body.allowedToBook,
      retireePass: retireeProgram && !deactivatePass,
      ownInCrs: inCrs.includes(carrierCode),
      othersInCrs: inCrs.some((code: string) => code !== carrierCode),
    };
  };
  // Each sample is compared with this whole set, so a member who differs in more than the facts
  // named in its row fails too. The one retired without a pass has to look like anyone else here.
  const usual = { mayBook: true, retireePass: false, ownInCrs: false, othersInCrs: false };
  for (const [name, special] of [
    ['ordinary', {}],
    ['retired', { retireePass: true }],
    ['retiredWithoutPass', {}],
    ['suspended', { mayBook: false }],
    ['ownAirlineInCrs', { ownInCrs: true }],
    ['othersInCrs', { othersInCrs: true }],
  ] as const) {
    assert.deepEqual(await facts(name), { ...usual, ...special }, name);
  }
  // Whoever is turned away gets nothing but the redirect, not a part of the form.
  assert.deepEqual(Object.keys((await formOf('turnedAway', 'listing')).body), ['redirect']);
});

test('the airlines on which one may be listed depend on the reason, and on the own airline', async () => {
  const codes = async (name: SampleName, reason: string) => {
    const { access_token: token } = (await logIn(name)).body;
    const path = `/flights/listing/searches/airlines_for_travel_reason?reason_for_travel=${reason}`;
    const { transportingAirlines } = (await ask(`GET ${path}`, { token })).body;
    return transportingAirlines?.map(({ airlineCode }: { airlineCode: string }) => airlineCode);
  };
  assert.deepEqual(await codes('ordinary', 'SAFAM'), ['BW', 'HA', 'NV', 'TL']);
  assert.deepEqual(await codes('ofCargoAirline', 'SAFAA'), ['5Y', 'HA', 'NV']);
  assert.deepEqual(await codes('ordinary', 'DISP'), []);
  // An unknown reason gives an answer without airlines, hence undefined. That sets it apart from
  // 'DISP', which is known but allows this member none.
  assert.equal(await codes('ordinary', 'NONE'), undefined);
});
