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

test('spending for hotels leads to the next level, in any currency', async () => {
  const samples: [SampleName, currency: string, unknown[]][] = [
    ['ordinary', 'USD', [25, 170, 80, 3]],
    ['ordinary', 'MXN', [500, 3400, 1600, 3]],
    ['friend', 'USD', [25, 0, 250, 1]],
  ];
  for (const [name, currency, expected] of samples) {
    const { access_token: token } = (await logIn(name)).body;
    const path = `/api/v1/member_loyalty/index?userCurrency=${currency}`;
    const { summary } = (await ask(`GET ${path}`, { token })).body;
    const { next_tier_reward, next_tier_current_ltv, next_tier_gap_ltv, next_level } = summary;
    assert.deepEqual(
      [next_tier_reward, next_tier_current_ltv, next_tier_gap_ltv, next_level],
      expected,
      name,
    );
  }
});
