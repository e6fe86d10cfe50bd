/*
 * Tests the list of travelers from the first change to its submission, and then who may book for
 * whom. Both tests log in as the partner in one sandbox, so what the first does to the list
 * remains for the second. The first therefore removes the traveler it has added, and the second
 * uses only calls that work on a submitted list.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('the list of travelers is changed until it is submitted', async () => {
  const { access_token: token, account } = (await logIn('partner')).body;
  const list = async () => (await ask('GET /profile/travelers.json', { token })).body;
  const { travelers, relationships } = await list();
  // The ids come from the list that the server sends, so the test depends on the descriptions
  // alone.
  const [child, spouse] = ['Child', 'Spouse'].map(
    (name) =>
      relationships.find(({ description }: { description: string }) => description === name).id as string,
  );
  // The time in birthDate and the travelerStatus are there to show that the first is cut off and
  // the second ignored.
  const body = {
    employeeId: account.id,
    firstName: 'Lou',
    lastName: 'Quint',
    relationshipId: child,
    birthDate: '2015-03-09T00:00:00',
    gender: 'U',
    travelerStatus: 'Active',
  };
  const add = (change = {}) => ask('POST /profile/travelers.json', { token, body: { ...body, ...change } });

  assert.match((await add({ firstName: '' })).body.error_description, /firstName/);
  // The partner has a spouse on the list already, and the limit is one.
  assert.match((await add({ relationshipId: spouse })).body.error, /TOO_MANY/);
  assert.equal((await add()).status, 200);
  const added = (await list()).travelers.at(-1);
  assert.deepEqual(
    [added.birthDate, added.relationshipDescription, added.travelerStatus],
    ['2015-03-09', 'Child', 'Pending Approval'],
  );

  const path = `/profile/travelers/${added.id}`;
  // The whole traveler goes back with the new name, because an edit without the required fields is
  // refused.
  const rename = (firstName: string) => ask(`PUT ${path}.json`, { token, body: { ...added, firstName } });
  await rename('Louise');
  assert.equal((await ask(`GET ${path}/edit.json`, { token })).body.traveler.firstName, 'Louise');
  await ask('POST /flights/ticketing/eligible-traveler/edit', {
    token,
    body: { ...added, isBasicGroup: true },
  });
  assert.equal((await list()).travelers.at(-1).isBasicGroup, true);
  assert.equal((await ask(`DELETE ${path}.json`, { token })).status, 200);
  // The list equals the one read at the start, so adding and removing left the other travelers and
  // their order alone.
  assert.deepEqual((await list()).travelers, travelers);

  await ask('POST /profile/travelers/submit.json', { token, body: {} });
  const { is_in_open_enrollment, config } = await list();
  // The submission shows in two places: the flag for the enrollment and the disabled fields of the
  // form.
  assert.deepEqual([is_in_open_enrollment, config.firstName.enabled], [false, false]);
  assert.equal((await add()).status, 422);

  const [first] = travelers;
  const change = { firstName: 'Anna', knownTravelerNumber: 'KTN1', passportNumber: 'P1' };
  // One request mixes a field that is closed with two that stay open. It succeeds, but the first
  // name keeps its old value.
  await ask(`PUT /profile/travelers/${first.id}.json`, { token, body: { ...first, ...change } });
  const { firstName, knownTravelerNumber, passportNumber } = (await list()).travelers[0];
  assert.deepEqual([firstName, knownTravelerNumber, passportNumber], [first.firstName, 'KTN1', 'P1']);
  const [own] = travelers;
  // Removing is refused outright, unlike the edit above, which was taken in part.
  assert.equal((await ask(`DELETE /profile/travelers/${own.id}.json`, { token })).status, 422);
});

test('a traveler books for the others that the member names', async () => {
  const { access_token: token, account } = (await logIn('partner')).body;
  const [booker, other] = (await ask('GET /profile/travelers.json', { token })).body.travelers;
  // Ids are sent as numbers here, though travelers carry them as strings; the lookup converts
  // them.
  const link = (eligibleTravelers: number[]) =>
    ask('POST /api/v1/rms_travelers/link_eligibles', {
      token,
      body: { bookerId: Number(booker.id), eligibleTravelers, employeeId: account.id },
    });
  const bookable = async () =>
    (await ask(`GET /profile/travelers/${booker.id}/edit.json`, { token })).body.traveler
      .bookableEligibleTravelers;
  await link([Number(other.id)]);
  assert.deepEqual(await bookable(), [{ eligibleTravelerId: Number(other.id), status: 'ENABLED' }]);
  // The traveler exists but is on another member's list, so the answer is the same 404 as for an
  // unknown id.
  assert.equal((await link([8001])).status, 404, 'a traveler of somebody else');
  // An empty list replaces the former one and so withdraws the permission.
  await link([]);
  assert.deepEqual(await bookable(), []);
});
