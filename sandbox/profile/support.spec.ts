/*
 * Tests two things that members do for themselves: storing a picture through a presigned form, and
 * choosing which emails they get. Both run against one sandbox and log in as the ordinary member.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

test('a picture is stored once for the place that the API has named, under the member’s own id', async () => {
  const { access_token: token, member } = (await logIn('ordinary')).body;
  const place = async (name: string) =>
    ask(`GET /api/v1/s3/request_for_presigned_url.json?name=${name}&bucket=avatars`, { token });
  // 999 stands where the member's own id belongs, so no place is named.
  assert.equal((await place('999159248001.png')).status, 422);

  const { url, url_fields } = (await place(`${member.orvo_user_id}159248001.png`)).body;
  const upload = async () => {
    const form = new FormData();
    // The given fields go in before the file, since an S3 form post ignores whatever follows the
    // file.
    for (const [name, value] of Object.entries<string>(url_fields)) form.append(name, value);
    form.append('file', new Blob(['a picture'], { type: 'image/png' }), 'picture.png');
    return (await fetch(url, { method: 'POST', body: form })).text();
  };
  const [, location] = /<Location>(.+)<\/Location>/.exec(await upload()) ?? [];
  assert.equal(await (await fetch(location)).text(), 'a picture');
  // The same fields sent a second time are refused, because the place has been used.
  assert.match(await upload(), /AccessDenied/);
});

test('members choose what they hear of, each for themselves', async () => {
  const { access_token: token, member } = (await logIn('ordinary')).body;
  const path = '/api/v1/ups_email_subscriptions';
  const interests = (email: string) =>
    ask(`GET ${path}/interests?email=${encodeURIComponent(email)}`, { token });
  // Another member's address is refused, even with a valid token.
  assert.equal((await interests(sandbox.members.partner.email)).status, 422);
  const body = { name: 'cruise_deals', subscribed: true };
  const { body: changed } = await ask(`PATCH ${path}/updateSubscription`, { token, body });
  assert.deepEqual((await interests(member.email)).body, changed.interests);
  const cruises = changed.interests.find(({ id }: { id: string }) => id === 'cruise_deals');
  assert.equal(cruises.subscribed, true);
});
