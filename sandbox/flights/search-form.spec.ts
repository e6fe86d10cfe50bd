import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

const formOf = async (name: SampleName, tool: string, query = '') => {
  const { access_token: token } = (await logIn(name)).body;
  return ask(`GET /flights/${tool}/searches/new.json${query}`, { token });
};
const names = (people: { firstName: string }[]) => people.map(({ firstName }) => firstName);

test('an employee flies with the approved family, and is told which of them are children', async () => {
  const { employee, elegibleTravelers } = (await formOf('ordinary', 'ticketing')).body;
  assert.equal(employee.passengerType, 'EM');
  assert.deepEqual(names(elegibleTravelers), ['Lena', 'Mia', 'Theo']);
  assert.deepEqual(names(elegibleTravelers.filter(({ is_child }: { is_child: boolean }) => is_child)), [
    'Theo',
  ]);

  const { relations, listingTravelers } = (await formOf('ordinary', 'listing')).body;
  const ids = relations.map(({ id }: { id: number }) => id);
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
  const [{ invitedTravelerId, eligibleId, airline_code }] = data.available_airlines;

  const { body } = await formOf(
    'friendWithFlights',
    'ticketing',
    `?invited_traveler_id=${invitedTravelerId}`,
  );
  assert.deepEqual(names([body.employee, ...body.elegibleTravelers]), ['Inês', 'Lena', 'Theo']);
  assert.equal(body.elegibleTravelers[0].passengerId, String(eligibleId));
  assert.equal(body.employee.carrierCode, airline_code);

  for (const query of ['', '?invited_traveler_id=1']) {
    assert.ok((await formOf('friendWithFlights', 'ticketing', query)).body.error, query);
  }
  assert.ok((await formOf('friendWithFlights', 'listing')).body.error, 'not granted');
});
