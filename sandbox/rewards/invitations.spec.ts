/*
 * Follows invitations from the mailed link to the registered friend, mostly through the HTTP
 * endpoints. `invitationTo` takes the codes from the link in the outbox, and `accept` registers
 * and logs in with them, as a receiver would. The tests cover personal and general codes, links
 * that no longer work, the paged lists, and travelers who get an account of their own.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

/** What the link of an invitation says, by the receiver of the mail. */
function invitationTo(receiver: string) {
  // The last mail to the address counts, should there be several.
  const link = sandbox.outbox.findLast(({ to }) => to === receiver)?.link;
  // Links are only a path and a query, so `URL` needs a base to parse them. Without a mail the
  // result is an empty object, and each code read from it is undefined.
  return Object.fromEntries(new URL(link ?? '', 'http://app').searchParams);
}

/** Registers as the invited person, and logs in. */
async function accept(email: string, { invite_code, u_code: unique_code }: Partial<Record<string, string>>) {
  // The friend has no employee number, so the email address takes its place both here and at
  // login.
  const password = 'Aisle-12C';
  const account = { airline_code: '100', employee_number: email, password };
  const phone = { homePhone: '||', countryCode: '1' };
  const body = { ...account, ...phone, email, repeat_password: password, invite_code, unique_code };
  const { member } = (await ask('POST /api/v1/members', { body })).body;
  // Registering comes first, because the token is taken from this separate login.
  const login = await ask('POST /api/v1/sessions', { body: { ...account, remember_me: '1' } });
  return { confirmed: Boolean(member.confirmed_at), password, token: login.body.access_token };
}

test('who comes by a personal invitation is confirmed at once, and a promotion code counts once', async () => {
  const invitation = invitationTo('leo.moreau@friends.example');
  const invited = await ask(
    `GET /api/v1/rms_invites/get_invited_by_unique?inviteCode=${invitation['u_code']}`,
  );
  // Registers with the address that the invitation was sent to. The unique code alone would not
  // confirm the account: `accept` in the invitations also compares the address.
  const { confirmed, token } = await accept(invited.body.user.description, invitation);
  assert.ok(confirmed);

  const code = invitation['promo_code'];
  // Asking whether the code is valid does not use it up, so the first redeeming below still
  // succeeds.
  assert.equal((await ask(`GET /api/v1/valid_signup_credits_promotion_code/${code}`)).status, 200);
  const redeem = () => ask('POST /api/v1/credits_promotion_code', { token, body: { code } });
  assert.deepEqual((await redeem()).body, { success: true });
  assert.equal((await redeem()).status, 422);
  // 25 and not 50: the refused second attempt added nothing.
  assert.equal((await ask('GET /api/v1/members/credits.json', { token })).body.credit, 25);
  const { credits } = (await ask('GET /api/v1/member_credits/index', { token })).body;
  // The latest movement comes first, and amounts are text with two decimals.
  assert.equal(credits[0].amount, '25.00');
});

test('an invitation is open, switched off or has run out', async () => {
  const check = async (request: string) => (await ask(`GET /api/v1/rms_invites/${request}`)).body;
  const codeOf = async (name: 'ordinary' | 'restricted') => {
    const token = (await logIn(name)).body.access_token;
    return (await ask('GET /api/v1/rms_invites/invite_code', { token })).body.code;
  };
  const code = 'validate_invite_code?inviteCode=';
  const open = { enable_invite: true, disabled_invite: false };
  assert.deepEqual(await check(code + (await codeOf('ordinary'))), open);
  const switchedOff = { enable_invite: false, disabled_invite: true };
  assert.deepEqual(await check(code + (await codeOf('restricted'))), switchedOff);
  // An empty code belongs to nobody, so nothing is enabled, but nothing counts as switched off
  // either.
  assert.deepEqual(await check(code), { enable_invite: false, disabled_invite: false });
  assert.deepEqual(await check('validate_expiration_invite?uniqueCode=LEO1'), { link_enabled: true });
  // This sample invitation is still pending; its `expired` flag is what closes the link.
  assert.deepEqual(await check('validate_expiration_invite?uniqueCode=OLD1'), { link_enabled: false });
});

test('the lists of invitations come in pages, agree with the totals, and follow who registers', async () => {
  const { access_token: token } = (await logIn('ordinary')).body;
  const stats = async () => (await ask('GET /api/v1/rms_invites/stats', { token })).body.stats;
  const page = async (status: string, offset: number) => {
    const query = `offset=${offset}&limit=50&status=${status}`;
    const { invites } = (await ask(`GET /api/v1/rms_invites/all_invites?${query}`, { token })).body;
    const others = Object.keys(invites).filter((list) => list !== status);
    // The two lists that were not asked for must be present and empty.
    assert.deepEqual(
      others.map((list) => invites[list]),
      [[], []],
    );
    return invites[status];
  };
  const before = await stats();
  // The sample data fill one page of 50 and start a second: 54 pending, the invalid one included,
  // leave 4, and 53 rewarded leave 3. The confirmed ones are too few for this.
  for (const [status, total] of [
    ['pending', before.total_pending_invites],
    ['rewarded', before.total_invites_with_bookings],
  ]) {
    assert.equal((await page(status, 1)).length, 50);
    const rest = (await page(status, 2)).length;
    assert.ok(rest > 0 && rest === total - 50, status);
  }

  await accept('leo.moreau@friends.example', invitationTo('leo.moreau@friends.example'));
  // Zoe has just the member's general code, which adds a new confirmed entry, whereas Leo's
  // personal code moves his pending one. Hence one pending less, but two registered more.
  await accept('zoe@friends.example', { invite_code: 'ORVO1001' });
  const after = await stats();
  assert.equal(after.total_pending_invites, before.total_pending_invites - 1);
  assert.equal(after.total_registered_invites, before.total_registered_invites + 2);
  assert.equal((await page('confirmed', 1)).length, after.total_registered_invites);
});

test('a traveler gets an account of their own for flights, until the member takes it back', async () => {
  const { access_token: token, account } = (await logIn('ordinary')).body;
  const travelers = async () => (await ask('GET /profile/travelers.json', { token })).body.travelers;
  const stateOf = async (id: string) =>
    (await travelers()).find((traveler: { id: string }) => traveler.id === id).invitedTravelerStatus;
  const give = (eligibleId: string, email: string) =>
    ask('POST /api/v1/rms_travelers', { token, body: { eligibleId, employeeId: account.id, email } });

  // Picks the travelers by their position in the sample data and skips the first.
  const [, mia, theo, sofia] = await travelers();
  const email = 'mia@post.example';
  // The address of somebody who is a member already is refused, and Mia can still be invited with
  // another one afterwards.
  assert.ok((await give(mia.id, sandbox.members.partner.email)).body.translation_key);
  assert.equal((await give(sofia.id, email)).status, 422, 'not approved yet');
  assert.equal((await give(mia.id, email)).status, 200);
  assert.equal(await stateOf(mia.id), 'pending');

  const invitation = invitationTo(email);
  const { confirmed, password, token: friendToken } = await accept(email, invitation);
  assert.ok(confirmed);
  // No token is sent: the friend proves who they are by number and password in the body.
  const attach = (code: string | undefined) =>
    ask(`PATCH /api/v1/rms_travelers/add_member/${code}`, { body: { employeeNumber: email, password } });
  // A traveler's id passed as the code is not enough without an invitation.
  assert.equal((await attach(theo.id)).status, 422, 'never invited');
  assert.equal((await attach(invitation['traveler_code'])).status, 200);
  assert.equal(await stateOf(mia.id), 'confirmed');

  // Reads both through the friend's token from the first login, so the second call shows that the
  // loss of access reaches a session that is already running.
  const toolsAndAirlines = async () => {
    const session = await ask('GET /api/v1/sessions/show', { token: friendToken });
    const information = await ask('POST /api/v1/rms_travelers/member_information', {
      token: friendToken,
      body: { employeeNumber: email },
    });
    const airlines: { airline_code: string }[] = information.body.data.available_airlines;
    return [session.body.tools, airlines.map(({ airline_code }) => airline_code)];
  };
  assert.deepEqual(await toolsAndAirlines(), [['ticketing_invited'], ['NV']]);
  // The member takes the access back with their own token, naming the traveler and their own
  // account.
  await ask(`PATCH /api/v1/rms_travelers/remove_access/${mia.id}/${account.id}`, { token, body: {} });
  assert.deepEqual(await toolsAndAirlines(), [[], []]);
});
