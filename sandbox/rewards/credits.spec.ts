import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { ask, logIn } = await testSandbox();

test('credits come in the currency of the member, and in dollars', async () => {
  const creditsOf = async (token: string) =>
    Object.values((await ask('GET /api/v1/members/credits.json', { token })).body);
  const samples: [SampleName, unknown[]][] = [
    ['ordinary', [125, '$', 125]],
    ['paysInEuros', [90, '€', 100]],
    ['paysInPesos', [1500, '$', 75]],
    ['testsFeatures', [50, '$', 50]],
    ['onBusiness', [0, '$', 0]],
  ];
  for (const [name, expected] of samples) {
    assert.deepEqual(await creditsOf((await logIn(name)).body.access_token), expected, name);
  }

  const { access_token: token } = (await logIn('ordinary')).body;
  await ask('PUT /profile.json', { token, body: { currency: 'EUR' } });
  assert.deepEqual(await creditsOf(token), [112.5, '€', 125]);
});
