/*
 * Tests the ways into a session and out of it against one running sandbox: password, refresh, the
 * call center, the airline's own sign-in and a social account. The tests share its members,
 * sessions and counts of failed logins, and run one after the other, so each has to leave the
 * sample members usable for the next. Most go through requests as the app would send them; the one
 * about phone numbers and addresses reads the sandbox's data directly.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isValidPhoneNumber } from 'libphonenumber-js';
import { testSandbox, type Answer } from '../testing/client.ts';
import type { Member } from './member.ts';
import type { SampleName } from './sample-members.ts';

const { sandbox, ask, logIn } = await testSandbox();
const PROFILE = 'GET /api/v1/profile.json';
const SHOW = 'GET /api/v1/sessions/show';

test('every sample member logs in with the marks of the situation', async () => {
  // Pairs a sample with what must hold in the answer to its login. Some marks are compared with
  // `===`, because a missing field would otherwise pass for false or zero.
  const marks: [SampleName, (record: Answer['body']) => boolean][] = [
    ['ordinary', ({ account, member }) => account.mfaEmail === 1 && member.confirmed],
    ['notEnrolled', ({ account, member }) => account.mfaEmail === 0 && member.mfa_skipped === null],
    ['newDevice', (record) => record.is_new_device],
    ['unconfirmed', ({ member }) => member.confirmed === false],
    ['guest', (record) => record.generic_user],
    ['administrator', (record) => record.is_admin],
    ['firstTime', (record) => record.first_time_login && record.first_time_login_session],
    ['noEmail', ({ account }) => account.personalEmail === ''],
    ['oldPassword', ({ member }) => Date.now() - Date.parse(member.password_updated_at) > 366 * 86_400_000],
    ['restricted', ({ account }) => account.restricted],
    ['callCenter', (record) => record.call_center_admin],
    ['partner', (record) => record.is_partner],
    ['friend', ({ member, tools }) => member.airline_code === '100' && !tools.length],
    ['friendWithFlights', ({ tools }) => tools.includes('ticketing_invited')],
    ['paysInEuros', ({ member }) => member.currency === 'EUR'],
  ];
  for (const [name, holds] of marks) {
    const { body } = await logIn(name);
    // The token is checked as well, so a sample that cannot log in fails here; the name tells
    // which one it was.
    assert.ok(body.access_token && holds(body), name);
  }
});

// Guards the defaults: a new sample with a phone number or address that the app would reject by
// mistake shows up in one of the two lists.
test('nobody is asked for another phone number or address by accident', () => {
  const { core, account } = sandbox.world;
  const blocked = core.airlines.all.flatMap(({ blocked_domains }) => blocked_domains);
  const { sample } = account.members;
  // Gives the names of the members for whom `asked` holds. Those without the feature `mfa` are
  // left out, which is why `noPhone` is missing although its number is empty.
  const those = (asked: (account: Member['record']['account']) => boolean) =>
    Object.entries(sample).flatMap(([name, { featureNames, record }]) =>
      featureNames.includes('mfa') && asked(record.account) ? [name] : [],
    );
  // `1|617|5550101` is checked as `+16175550101`, the unusable one as `+1617555`. The names come
  // in the order of the table, and deepEqual counts on that.
  assert.deepEqual(
    those(({ homePhone }) => !isValidPhoneNumber(`+${homePhone.replaceAll('|', '')}`)),
    ['unusablePhone', 'unreachable'],
  );
  // Compared with the blocked domains of all airlines, not just the member's own. An address that
  // is empty has no domain and becomes an empty string.
  assert.deepEqual(
    those(({ personalEmail }) => blocked.includes(personalEmail.split('@')[1] ?? '')),
    ['blockedEmail', 'unreachable'],
  );
});

test('a wrong password is refused without ending a session, and asks for a captcha in the end', async () => {
  const first = await logIn('ordinary', 'wrong');
  assert.equal(first.status, 422);
  assert.deepEqual([first.body.error_code, first.body.login_attempts], ['InvalidLogin', 1]);
  // Together with the first one this makes ten failures, the number from which a captcha is
  // needed.
  for (let attempt = 2; attempt <= 10; attempt++) await logIn('ordinary', 'wrong');
  // The password is right this time, but the captcha is asked for before it is looked at.
  assert.equal((await logIn('ordinary')).body.error_code, 'InvalidCaptcha');

  const { airline, username: employee_number, password } = sandbox.members.ordinary;
  const body = { airline, employee_number, password, remember_me: '1', recaptcha: 'captcha-1' };
  // Success with a captcha clears the count, which is why the next login needs none. It also
  // leaves the member usable for the tests that follow.
  assert.equal((await ask('POST /api/v1/sessions', { body })).status, 200);
  assert.equal((await logIn('ordinary')).status, 200);
});

test('an expired token is revived by a refresh, a deleted one never', async () => {
  const { access_token: token, remember_me_token, member } = (await logIn('ordinary')).body;
  const refresh = {
    'x-remember-me-token': remember_me_token,
    'x-user': member.employee_number,
    'x-airline': member.airline_code,
  };
  assert.equal((await ask(PROFILE, { token })).status, 200);

  // Marks the sessions as expired but keeps them, so they can still be revived.
  sandbox.expireSessions();
  assert.equal((await ask(PROFILE, { token })).status, 401);
  assert.equal((await ask(SHOW, { token })).status, 401);
  // One wrong header is enough to refuse the refresh, even with the other two right.
  assert.equal((await ask(SHOW, { token, headers: { ...refresh, 'x-remember-me-token': 'x' } })).status, 401);
  assert.equal((await ask(SHOW, { token, headers: refresh })).status, 200);
  // The same token works again; the refresh has not replaced it.
  assert.equal((await ask(PROFILE, { token })).status, 200);

  // The session to end is found by the token, not by the id in the path, so any id will do.
  assert.equal((await ask('DELETE /api/v1/sessions/1.json', { token })).status, 200);
  assert.equal((await ask(PROFILE, { token })).status, 401);
  // The headers that revived the expired session do not help here, because there is no session
  // left to revive.
  assert.equal((await ask(SHOW, { token, headers: refresh })).status, 401);
});

test('visitors get what the app asks for before a login, and nothing else', async () => {
  const open = [
    'GET /airlines',
    'GET /airports',
    'GET /api/v1/countries.json',
    'GET /api/v2/ffs_app_config_V2.json',
    'DELETE /api/v1/sessions/1.json',
  ];
  // Sent without a token. Logging out is among them, since the app does so at its first start.
  for (const request of open) assert.equal((await ask(request)).status, 200, request);
  assert.equal((await ask('GET /api/v2/ffs_user_features')).status, 401);
});

test('the call center picks an employee of its own company', async () => {
  // Logs in anew each time, so that every pick starts from the member's own session and not from a
  // picked one.
  const pick = async (name: SampleName, employee: string) => {
    const token = (await logIn(name)).body.access_token;
    return (await ask('POST /session/select_employee.json', { token, body: { employee } })).body;
  };
  // A refusal comes with success and a text in `error`, so the body is checked and not the status.
  assert.ok((await pick('callCenter', '9999')).error);
  assert.ok((await pick('callCenter', '')).error);
  assert.ok((await pick('ordinary', '1002')).error);
  // Spaces around the number do no harm.
  const token = (await pick('callCenter', ' 1001 ')).access_token;
  const { member, call_center_admin } = (await ask(SHOW, { token })).body;
  // The name is the employee's, while the mark comes from the session being a picked one: the
  // employee's own record does not have it.
  assert.deepEqual([member.first_name, call_center_admin], ['Inês', true]);
});

test("the airline's own sign-in ends at an address with a token that opens the session once", async () => {
  const page = await ask('GET /sso/new?mobile_request=true&airline=HA');
  // The page links to the sign-in, and the pattern takes the path out of that link. The fallback
  // to an empty list keeps a page without it from failing at the destructuring.
  const [, path] = /href="(\/sso\/sign-in[^"]+)"/.exec(page.body) ?? [];
  // The redirect must not be followed: its address carries the token, and `location` can be read
  // only from the redirect itself.
  const { headers } = await fetch(sandbox.url + path, { redirect: 'manual' });
  const ssoToken = headers.get('location')?.split('sso_token=')[1];
  const info = `GET /sso/token-info.json?sso_token=${ssoToken}`;
  const token = (await ask(info)).body.access_token;
  assert.equal((await ask(SHOW, { token })).body.member.airline_code, 'HA');
  // The first request has used the token up, so the same one is now refused.
  assert.equal((await ask(info)).status, 422);
});

test('a social account without a member is connected after a login, and opens the session from then on', async () => {
  const body = { platform: 'google', token: 'social-kit.arlen@social.example' };
  // A function, because the same request is sent three times with different results: before
  // connecting, while connected and after disconnecting.
  const authenticate = () => ask('POST /api/v1/third_parties/authenticate', { body });
  assert.equal((await authenticate()).body.error_code, 'InvalidLogin');

  const { access_token: token, member } = (await logIn('ordinary')).body;
  const connected = await ask('POST /api/v1/third_parties/connect', { token, body });
  assert.equal(connected.body.response.third_party_account.first_name, 'Kit');
  const { response } = (await authenticate()).body;
  assert.equal(response.link_account, false);
  // The session belongs to the member who made the connection, which the equal ids prove.
  assert.equal((await ask(SHOW, { token: response.access_token })).body.member.id, member.id);

  // Takes the connection away again, so the social account is refused as at the start.
  await ask('POST /api/v1/third_parties/disconnect', { token, body: { platform: 'google' } });
  assert.equal((await authenticate()).body.error_code, 'InvalidLogin');
});
