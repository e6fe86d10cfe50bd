/*
 * Checks when credits lower the prices on the hotel cards and when they must not. `openRibeira`
 * opens a search in Lisbon and hands back the price and the switch for credits, and every test
 * here starts from it. The first tests compare prices with and without credits in three
 * currencies. The others vary the stay, the currency, the configuration and the moment at which
 * the credits arrive.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expect, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

/** Four nights in Hotel Ribeira Nova: $118 and $472. */
async function openRibeira(page: Page, more = {}) {
  // `more` is spread last, so a caller can replace the keyword as well as add to the query.
  await page.goto(hotelsIn('Lisbon', { keyword: 'Ribeira Nova', ...more }));
  const price = page.locator('orvo-hotel-card', { hasText: 'Hotel Ribeira Nova' }).locator('.own');
  await expect(price).toBeVisible();
  // A locator looks for its element only when used, so callers can also expect that there is no
  // switch.
  return { price, credits: page.getByRole('switch') };
}

/**
 * Each pair is the price of a night and of the whole stay. For the first member 472 - 125 = 347,
 * and 347 / 4 = 86.75 shows as $87.
 */
const prices: [keyof Sandbox['members'], credits: string, withThem: string[], without: string[]][] = [
  ['ordinary', '$125', ['$87', '$347'], ['$118', '$472']],
  ['paysInEuros', '€90', ['€84', '€335'], ['€106', '€425']],
  ['paysInPesos', 'MX$1500', ['MX$1,985', 'MX$7,940'], ['MX$2,360', 'MX$9,440']],
];
for (const [member, amount, withCredits, without] of prices) {
  test.describe(() => {
    test.use({ member });

    test(`prices come with ${amount} of credits taken off, until the member says no`, async ({ page }) => {
      const { price, credits } = await openRibeira(page);
      await expect(credits).toHaveAccessibleName(`Apply my ${amount} in credits`);
      await expect(credits).toBeChecked();
      for (const text of withCredits) await expect(price).toContainText(text);
      await credits.click();
      for (const text of without) await expect(price).toContainText(text);
    });
  });
}

test.describe(() => {
  test.use({ member: 'ordinary', lang: 'es' });

  test('a night that they pay for is saved entirely, in the words of any other part', async ({ page }) => {
    // This leaves one night at $118, less than the $125 of credits, so nothing remains to pay and
    // the saving is 100%.
    const { price } = await openRibeira(page, { checkoutIso: '2099-06-09' });
    await expect(price).toContainText('100% de ahorro');
  });
});

test.describe(() => {
  test.use({ member: 'ordinary' });

  test('credits are not taken off in a currency that is not theirs, nor where they are switched off', async ({
    page,
    sandbox,
  }) => {
    // The member's credits are in dollars, so a search in pesos shows the full price and no
    // switch.
    const inPesos = await openRibeira(page, { currency: 'MXN' });
    await expect(inPesos.price).toContainText('MX$2,360');
    await expect(inPesos.credits).toHaveCount(0);

    // Changed in the running sandbox, so it has to come before the page is opened again and reads
    // it.
    sandbox.world.core.configuration.app['stealth_credits_enabled'] = '0';
    const switchedOff = await openRibeira(page);
    await expect(switchedOff.price).toContainText('$118');
    await expect(switchedOff.credits).toHaveCount(0);
  });

  test('credits that come late are taken off then, and move no card', async ({ page, sandbox }) => {
    // Late enough for the full price to be read first.
    sandbox.nextAnswer('GET /api/v1/members/credits.json', { delay: 4000 });
    const { price } = await openRibeira(page, { keyword: '' });
    await expect(price).toContainText('$118');
    const before = await price.boundingBox();
    await expect(price).toContainText('$87');
    await expect(page.getByRole('switch')).toBeVisible();
    // Compares place and size in a single reading. The new price and the switch must both be there
    // before, as either could push the card.
    expect(await price.boundingBox()).toEqual(before);
  });
});
