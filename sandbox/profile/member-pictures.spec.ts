/*
 * Walks through a picture upload over HTTP, from asking for a place to reading the picture back,
 * and then tries the same upload again.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('a picture is stored once for the place that the API has named, under the member’s own id', async () => {
  const { access_token: token, member } = (await logIn('ordinary')).body;
  const place = async (name: string) =>
    ask(`GET /api/v1/s3/request_for_presigned_url.json?name=${name}&bucket=avatars`, { token });
  // This name does not begin with the member's id, so no place is given.
  assert.equal((await place('999159248001.png')).status, 422);

  const { url, url_fields } = (await place(`${member.orvo_user_id}159248001.png`)).body;
  const upload = async () => {
    const form = new FormData();
    // Appended in the order the API gave them, with the file last, because the upload route
    // compares the order of the fields.
    for (const [name, value] of Object.entries<string>(url_fields)) form.append(name, value);
    form.append('file', new Blob(['a picture'], { type: 'image/png' }), 'picture.png');
    return (await fetch(url, { method: 'POST', body: form })).text();
  };
  const [, location] = /<Location>(.+)<\/Location>/.exec(await upload()) ?? [];
  assert.equal(await (await fetch(location)).text(), 'a picture');
  // The first upload used up the key, so the same form is now refused.
  assert.match(await upload(), /AccessDenied/);
});
