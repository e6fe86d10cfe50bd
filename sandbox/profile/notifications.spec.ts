/*
 * Checks over HTTP that members can read and change only their own interests, and that a change is
 * still there on the next read.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

test('members choose what they hear of, each for themselves', async () => {
  const { access_token: token, member } = (await logIn('ordinary')).body;
  const path = '/api/v1/ups_email_subscriptions';
  const interests = (email: string) =>
    ask(`GET ${path}/interests?email=${encodeURIComponent(email)}`, { token });
  // The token is one member's and the address another's, which must be refused.
  assert.equal((await interests(sandbox.members.partner.email)).status, 422);
  const body = { name: 'cruise_deals', subscribed: true };
  const { body: changed } = await ask(`PATCH ${path}/updateSubscription`, { token, body });
  // The reply to the change must equal a fresh read.
  assert.deepEqual((await interests(member.email)).body, changed.interests);
  const cruises = changed.interests.find(({ id }: { id: string }) => id === 'cruise_deals');
  // This interest is off by default, so true can only come from the change.
  assert.equal(cruises.subscribed, true);
});
