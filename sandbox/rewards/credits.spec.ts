/*
 * Checks the credits as the app receives them over HTTP, against the sample members' movements.
 * Spending is done directly on the sandbox's world, and the result is then read through the
 * endpoint. The last test covers the loyalty summary in two currencies.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { day } from '../core/days.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

/**
 * The values come in the order in which the route writes its keys, so reordering them there breaks
 * the expectations below.
 */
const creditsOf = async (token: string) =>
  Object.values((await ask('GET /api/v1/members/credits.json', { token })).body);

test('credits come in the currency of the member, and in dollars', async () => {
  // For `ordinary`, 50 dollars earned 300 days ago expire on day 65 and 100 on day 265. The 25
  // spent came off the older ones, which leaves 125, of which 25 expire next.
  const samples: [SampleName, unknown[]][] = [
    ['ordinary', [125, '$', 125, day(65), 25]],
    ['paysInEuros', [90, '€', 100, day(325), 90]],
    ['paysInPesos', [1500, 'MX$', 75, day(305), 1500]],
    ['testsFeatures', [50, '$', 50, day(355), 50]],
    ['onBusiness', [0, '$', 0, '', 0]],
  ];
  for (const [name, expected] of samples) {
    assert.deepEqual(await creditsOf((await logIn(name)).body.access_token), expected, name);
  }

  const { access_token: token } = (await logIn('ordinary')).body;
  for (const [currency, expected] of [
    ['EUR', [112.5, '€', 125, day(65), 22.5]],
    ['CAD', [175, 'CA$', 125, day(65), 35]],
  ]) {
    await ask('PUT /profile.json', { token, body: { currency } });
    assert.deepEqual(await creditsOf(token), expected);
  }
});

test('the credits that expire first are spent first', async () => {
  const { access_token: token } = (await logIn('ordinary')).body;
  const { credits } = sandbox.world.rewards;
  const { ordinary } = sandbox.world.account.members.sample;
  // Each step starts from what the one before left. Spending 14.99 empties the credits of day 65,
  // so day 265 is next; 100.5 then uses up those 100 and half a dollar of WELCOME25. SUMMER10
  // expires on the same day as the remaining 24.5, so both count together as 34.5.
  const steps: [change: () => void, left: number, date: string, next: number][] = [
    [() => credits.spend(ordinary, 10.01), 114.99, day(65), 14.99],
    [() => credits.spend(ordinary, 14.99), 100, day(265), 100],
    [() => credits.redeem(ordinary, 'WELCOME25'), 125, day(265), 100],
    [() => credits.spend(ordinary, 100.5), 24.5, day(365), 24.5],
    [() => credits.redeem(ordinary, 'SUMMER10'), 34.5, day(365), 34.5],
    [() => credits.spend(ordinary, 34.5), 0, '', 0],
  ];
  for (const [change, left, date, next] of steps) {
    change();
    assert.deepEqual(await creditsOf(token), [left, '$', left, date, next]);
  }
});

test('spending for hotels leads to the next level, in any currency', async () => {
  // Current and gap add up to 250 dollars in each row: 170 + 80 or 0 + 250. In pesos the amounts
  // are 20 times as high, but the level stays.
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
