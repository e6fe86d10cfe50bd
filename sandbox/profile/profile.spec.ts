/*
 * Saves profile details over HTTP and reads them back, first with two requests that must be
 * refused and then with two that must succeed. The refused ones are followed by a comparison with
 * the profile as it was, so a partial write would show.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

/**
 * A full form as sent by the app, including fields the route drops, such as street and
 * countryCode, and a null date.
 */
const details = {
  employeeNumber: '1001',
  countryCode: '1',
  mobileCountryCode: '',
  firstName: 'Ines',
  lastName: 'Moreau',
  middleName: '',
  homePhone: { country: '1', country_alpha: 'US', area: '617', number: '5550199' },
  birthDate: '1990-02-03',
  hireDate: null,
  gender: 'F',
  street: '4 Quay Road',
  address: '4 Quay Road',
  country: 'US',
  countryOfResidence: 'US',
  city: 'Boston',
  zip: '02110',
  state: 'MA',
  aptUnit: '',
  traveling: '',
  deleted: 'false',
  knownTravelerNumber: '',
  fqtvNumber: '',
  employeeAirline: '',
};

test('members change their details; a wrong phone or the address of somebody else changes nothing', async () => {
  const { access_token: token } = (await logIn('ordinary')).body;
  const profile = async () => (await ask('GET /api/v1/profile.json', { token })).body.employee;
  const save = (change = {}) => ask('PUT /profile.json', { token, body: { ...details, ...change } });

  const before = await profile();
  const taken = await save({ personalEmail: sandbox.members.partner.email });
  assert.deepEqual([taken.status, taken.body.error], [422, 'The email has already been registered']);
  const personalEmail = 'ines@friends.example';
  // The phone lacks its number while the new email is fine, so the comparison below also proves
  // that the email was not written before the phone was refused.
  const half = { ...details.homePhone, number: '' };
  assert.match((await save({ personalEmail, homePhone: half })).body.error, /phone/);
  assert.deepEqual(await profile(), before);

  await save({ personalEmail });
  const { address, firstName, hireDate, homePhone, ...after } = await profile();
  // The null hireDate comes back as an empty string, and the phone as its parts joined with bars.
  assert.deepEqual(
    [address, firstName, hireDate, homePhone, after.personalEmail],
    ['4 Quay Road', 'Ines', '', '1|617|5550199', personalEmail],
  );
  // A phone with all parts empty is accepted and stored as two bare bars, unlike one that is half
  // filled in.
  await save({ homePhone: { country: null, country_alpha: 'US', area: '', number: '' } });
  assert.equal((await profile()).homePhone, '||');
});
